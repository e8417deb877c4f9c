using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>The solver's own, which comes after it has moved the bodies and before it sweeps them: the moment to choose who is swept.</summary>
sealed class PairSearch : DynamicTreeBroadPhase, IBroadPhase
{
    void IBroadPhase<FixtureProxy>.UpdatePairs(BroadphaseDelegate found)
    {
        Simulation.ChooseSwept();
        UpdatePairs(found);
    }
}
