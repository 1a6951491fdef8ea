// Particle bursts that play only when `restart` is called.
import { type NodeProps, Particles, type RefFor } from '#engine';

type BurstProps = NodeProps & { particles: RefFor<Particles> };

export const Sparks = ({ particles, ...node }: BurstProps) => (
  <node name="sparks" {...node}>
    <Particles
      ref={particles}
      frames={['ui/gleam']}
      burst={10}
      speed={[180, 420]}
      drag={4}
      size={[26, 48]}
      endScale={0.3}
      spin={[-200, 200]}
      lifetime={[0.35, 0.6]}
    />
  </node>
);

export const Confetti = ({ particles, ...node }: BurstProps) => (
  <node name="confetti" {...node}>
    <Particles
      ref={particles}
      frames={['ui/confetti']}
      colors={['#ff5648', '#ffc22e', '#63cf3f', '#46a8f5', '#9a6cf0', '#ff7ac0']}
      burst={70}
      direction={[20, 160]}
      speed={[450, 1350]}
      drag={2.4}
      gravity={620}
      spin={[-500, 500]}
      size={[18, 28]}
      lifetime={[1.6, 2.6]}
      areaX={60}
    />
  </node>
);
