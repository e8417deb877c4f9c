namespace Mirevale.Stick.Behaviour.Moods;

/// <summary>Occasionally releases a soul when the figure dies.</summary>
public class StickStateAnimator_Dead : StickStateAnimator
{
    const float SoulChance = 0.25f;

    public Particles SoulParticles;

    protected override void OnEnter(StickState before)
    {
        if (!MRandom.Chance(SoulChance))
            return;
        SoulParticles.Object.Position = StateController.headT.Position;
        SoulParticles.Emit(1);
    }
}
