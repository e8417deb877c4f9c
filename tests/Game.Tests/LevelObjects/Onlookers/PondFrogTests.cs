using Mirevale.LevelObjects.Onlookers;

namespace Mirevale.Tests.LevelObjects.Onlookers;

public class PondFrogTests
{
    /// <summary>The frog even catches players who have turned off gravity with a cheat, or who drown before they reach its mouth.</summary>
    [Theory]
    [InlineData(9.81f, 104, false)]
    [InlineData(0, 104, false)]
    [InlineData(9.81f, 92, true)]
    public void Players_caught_by_a_pond_frog_land_at_its_goal(float gravity, float height, bool drowns)
    {
        using Play play = Figures.OpenSandbox();
        var frog = Spawn<PondFrog>("PondFrog", new(0, 100));
        (frog.Goal, frog.Arc) = (Scenes.Active.Add(new SceneObject("goal", position: new(5, 102))), 3);
        SController figure = Figures.AddPlayer(0, height);
        Physics.Gravity = new(0, -gravity);
        figure.physicsController.LimbsRbAction(static limb => limb.Velocity = new(0, -3));
        play.Until(() => frog.Jaws.Closed.Enabled);
        if (drowns)
            figure.Die();
        play.Until(() => Vector2.Distance(figure.GetCurrentRootT().Position, frog.Goal.Position) < 1, within: 4);
    }
}
