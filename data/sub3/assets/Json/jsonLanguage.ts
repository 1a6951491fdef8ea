import type { LanguageTable } from '../main/Core/LanguageManage';

const TABLE = `
English|Portuguese|Indonesia|Hindi|Spanish|Filipino|Afrikaans|German|French|Chinese|Traditional
Daily Challenge|Desafio diário|Tantangan Harian|दैनिक चुनौती|Desafío diario|Hamon ng Araw|Daaglikse uitdaging|Tagesaufgabe|Défi du jour|每日挑战|每日挑戰
Play|Jogar|Main|खेलें|Jugar|Maglaro|Speel|Spielen|Jouer|开始|開始
Skin|Tema|Tema|थीम|Tema|Tema|Tema|Design|Thème|皮肤|外觀
SETTINGS|AJUSTES|PENGATURAN|सेटिंग|AJUSTES|MGA SETTING|INSTELLINGS|EINSTELLUNGEN|RÉGLAGES|设置|設定
Music|Música|Musik|संगीत|Música|Musika|Musiek|Musik|Musique|音乐|音樂
Sound|Som|Suara|ध्वनि|Sonido|Tunog|Klank|Ton|Son|音效|音效
Share|Compartilhar|Bagikan|साझा करें|Compartir|Ibahagi|Deel|Teilen|Partager|分享|分享
Friends|Amigos|Teman|दोस्त|Amigos|Mga Kaibigan|Vriende|Freunde|Amis|好友|好友
SKIN|TEMA|TEMA|थीम|TEMA|TEMA|TEMA|DESIGN|THÈME|皮肤|外觀
Tile|Peça|Ubin|टाइल|Ficha|Tile|Teël|Stein|Tuile|方块|方塊
Background|Fundo|Latar|पृष्ठभूमि|Fondo|Background|Agtergrond|Hintergrund|Fond|背景|背景
NEW|NOVO|BARU|नया|NUEVO|BAGO|NUUT|NEU|NOUVEAU|新|新
Sign in|Presença|Absen|हाज़िरी|Registro|Mag-check in|Teken in|Tagesbonus|Présence|签到|簽到
SIGN IN|PRESENÇA|ABSEN|हाज़िरी|REGISTRO|MAG-CHECK IN|TEKEN IN|TAGESBONUS|PRÉSENCE|签到|簽到
Close|Fechar|Tutup|बंद करें|Cerrar|Isara|Maak toe|Schließen|Fermer|关闭|關閉
DAY|DIA|HARI|दिन|DÍA|ARAW|DAG|TAG|JOUR|第#天|第#天
OK|OK|OKE|ठीक है|VALE|SIGE|GOED|OK|OK|确定|確定
START REWARD|PRÊMIO INICIAL|HADIAH AWAL|शुरुआती इनाम|PREMIO INICIAL|PANIMULANG PREMYO|BEGINBELONING|STARTBONUS|BONUS DE DÉPART|开局奖励|開局獎勵
Get|Obter|Ambil|पाएँ|Obtener|Kunin|Kry|Holen|Obtenir|获取|獲取
No,thanks|Não, obrigado|Tidak, terima kasih|नहीं, धन्यवाद|No, gracias|Hindi, salamat|Nee, dankie|Nein, danke|Non, merci|不了，谢谢|不了，謝謝
PAUSE|PAUSA|JEDA|विराम|PAUSA|HINTO|POUSE|PAUSE|PAUSE|暂停|暫停
YES|SIM|YA|हाँ|SÍ|OO|JA|JA|OUI|是|是
NO|NÃO|TIDAK|नहीं|NO|HINDI|NEE|NEIN|NON|否|否
Do you give up the game?|Desistir do jogo?|Menyerah dari permainan?|क्या आप खेल छोड़ना चाहते हैं?|¿Abandonas la partida?|Susuko ka na ba?|Gee jy op?|Willst du aufgeben?|Abandonner la partie ?|要放弃本局吗？|要放棄本局嗎？
Challenge|Desafio|Tantangan|चुनौती|Desafío|Hamon|Uitdaging|Herausforderung|Défi|挑战|挑戰
Please select a date|Escolha uma data|Pilih tanggal|कृपया तारीख चुनें|Elige una fecha|Pumili ng petsa|Kies 'n datum|Wähle ein Datum|Choisis une date|请选择日期|請選擇日期
LEVEL|NÍVEL|LEVEL|स्तर|NIVEL|ANTAS|VLAK|LEVEL|NIVEAU|关卡|關卡
Level|Nível|Level|स्तर|Nivel|Antas|Vlak|Level|Niveau|关卡|關卡
TIPS|DICAS|TIPS|सुझाव|CONSEJOS|MGA TIP|WENKE|TIPPS|ASTUCES|提示|提示
Time used up|Tempo esgotado|Waktu habis|समय समाप्त|Se acabó el tiempo|Ubos na ang oras|Die tyd is om|Die Zeit ist um|Temps écoulé|时间用完了|時間用完了
Current|Atual|Saat ini|वर्तमान|Actual|Kasalukuyan|Huidige|Aktuell|Actuel|当前|目前
Refill|Recarregar|Isi ulang|फिर से भरें|Recargar|Punuin|Hervul|Auffüllen|Recharger|补充|補充
LOSE|DERROTA|KALAH|हार|DERROTA|TALO|VERLOOR|VERLOREN|DÉFAITE|失败|失敗
VICTORY|VITÓRIA|MENANG|जीत|VICTORIA|PANALO|OORWINNING|SIEG|VICTOIRE|胜利|勝利
Continue|Continuar|Lanjut|जारी रखें|Continuar|Magpatuloy|Gaan voort|Weiter|Continuer|继续|繼續
CONTINUE?|CONTINUAR?|LANJUT?|जारी रखें?|¿CONTINUAR?|MAGPATULOY?|GAAN VOORT?|WEITER?|CONTINUER ?|继续吗？|繼續嗎？
Bomb exploded!|A bomba explodiu!|Bom meledak!|बम फट गया!|¡La bomba explotó!|Sumabog ang bomba!|Die bom het ontplof!|Die Bombe ist explodiert!|La bombe a explosé !|炸弹爆炸了！|炸彈爆炸了！
Not enough coins|Moedas insuficientes|Koin tidak cukup|पर्याप्त सिक्के नहीं|Faltan monedas|Kulang ang barya|Te min munte|Nicht genug Münzen|Pas assez de pièces|金币不足|金幣不足
No ads|Sem anúncios|Tidak ada iklan|कोई विज्ञापन नहीं|No hay anuncios|Walang ad|Geen advertensies|Keine Werbung|Pas de publicité|暂无广告|暫無廣告
Score|Pontos|Skor|अंक|Puntos|Puntos|Telling|Punkte|Score|分数|分數
Loading|Carregando|Memuat|लोड हो रहा है|Cargando|Naglo-load|Laai|Lade|Chargement|载入中|載入中
LEVEL 4 UNLOCK|LIBERA NO NÍVEL 4|TERBUKA DI LEVEL 4|स्तर 4 पर खुलेगा|SE ABRE EN EL NIVEL 4|BUKAS SA ANTAS 4|OOP OP VLAK 4|AB LEVEL 4|DÈS LE NIVEAU 4|第4关解锁|第4關解鎖
DATE|DATA|TANGGAL|तारीख|FECHA|PETSA|DATUM|DATUM|DATE|日期|日期
REFRESH|EMBARALHAR|ACAK|फेंटें|MEZCLAR|BALASAHIN|SKOMMEL|MISCHEN|MÉLANGER|刷新|重排
HINT|DICA|PETUNJUK|संकेत|PISTA|PAHIWATIG|WENK|TIPP|INDICE|提示|提示
FROZEN|CONGELAR|BEKUKAN|जमाएँ|CONGELAR|I-FREEZE|VRIES|EINFRIEREN|GELER|冻结|凍結
SKIP|PULAR|LEWATI|छोड़ें|SALTAR|LAKTAWAN|SLAAN OOR|ÜBERSPRINGEN|PASSER|跳过|跳過
Sorry, you failed!|Que pena, você perdeu!|Maaf, kamu gagal!|अफ़सोस, आप हार गए!|¡Lo siento, perdiste!|Sayang, natalo ka!|Jammer, jy het verloor!|Leider verloren!|Dommage, c'est perdu !|很遗憾，你失败了！|很遺憾，你失敗了！
Cannot exceed 3 lines!|No máximo 3 linhas!|Maksimal 3 garis!|3 से अधिक रेखाएँ नहीं!|¡Máximo 3 líneas!|Hanggang 3 linya lang!|Hoogstens 3 lyne!|Höchstens 3 Linien!|3 lignes au plus !|连线不能超过3段！|連線不能超過3段！
There is no path between the selected blocks.|Não há caminho entre as peças escolhidas.|Tidak ada jalur di antara ubin yang dipilih.|चुनी गई टाइलों के बीच कोई रास्ता नहीं है।|No hay camino entre las fichas elegidas.|Walang daan sa pagitan ng mga napiling tile.|Daar is geen pad tussen die gekose teëls nie.|Zwischen diesen Steinen gibt es keinen Weg.|Aucun chemin ne relie ces tuiles.|所选方块之间没有通路。|所選方塊之間沒有通路。
Clear all blocks before the countdown ends!|Remova todas as peças antes do fim do tempo!|Habiskan semua ubin sebelum waktu habis!|समय खत्म होने से पहले सभी टाइलें हटाएँ!|¡Quita todas las fichas antes de que acabe el tiempo!|Alisin ang lahat ng tile bago maubos ang oras!|Verwyder al die teëls voor die tyd om is!|Räume alle Steine ab, bevor die Zeit abläuft!|Retire toutes les tuiles avant la fin du temps !|在倒计时结束前消除所有方块！|在倒數結束前消除所有方塊！
Claim|Resgatar|Klaim|प्राप्त करें|Reclamar|Kunin|Eis|Abholen|Récupérer|领取|領取
`;

const [columns, ...rows] = TABLE.trim()
  .split('\n')
  .map((line) => line.split('|'));

export const jsonLanguage: { Language: LanguageTable } = {
  Language: Object.fromEntries(
    rows.map((row) => [row[0], Object.fromEntries(columns.map((column, index) => [column, row[index]]))]),
  ),
};
