using Mirevale.Stick.Animation;

namespace Mirevale.Tests.Stick.Animation.Blend;

public class BlendTests
{
    int _callbackCount;

    [Theory]
    [InlineData(60, false)]    // lands on its face
    [InlineData(60, true)]
    [InlineData(130, true)]    // lands on its back
    public void Ragdoll_gets_up_smoothly_and_unhurt(float jumpAngle, bool usesIK)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = GetLyingFigure(jumpAngle);
        float health = figure.health;
        GetUp(figure, usesIK);
        Vector2[] previousPositions = GetPositions(figure.physicsController);
        int frames = 0;
        for (; figure.State.Value == SCState.p_to_a; frames++)
        {
            Assert.Equal(0, _callbackCount);
            Loop.Frame(1);
            Vector2[] positions = GetPositions(figure.physicsController);
            Assert.All(positions.Zip(previousPositions), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            previousPositions = positions;
        }
        Assert.InRange(frames, 30, 33);
        Assert.Equal((SCState.animation, health), (figure.State.Value, figure.health));
        Assert.All(previousPositions.Zip(GetPositions(figure.animationController)), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.001f));
        Loop.Frame(30);
        Assert.Equal((1, 0), (_callbackCount, CountSpareSkeletons()));
        Assert.Equal(previousPositions, GetPositions(figure.physicsController));
    }

    [Fact]
    public void Getting_up_ends_when_something_else_moves_the_figure()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = GetLyingFigure(60);
        GetUp(figure, usesIK: true);
        Loop.Frame(10);
        GetUp(figure, usesIK: false);
        Loop.Frame(25);
        Assert.Equal((SCState.p_to_a, 0, 1), (figure.State.Value, _callbackCount, CountSpareSkeletons()));
        figure.PerformRunJump(new() { jumpAngle = 45, speedPercent = 1 });
        Loop.Frame(60);
        Assert.Equal((SCState.physics, 0, 0), (figure.State.Value, _callbackCount, CountSpareSkeletons()));

        GetUp(figure, usesIK: true);
        Loop.Frame(10);
        figure.Die();
        Loop.Frame(120);
        Assert.Equal((SCState.physics, 0, 0), (figure.State.Value, _callbackCount, CountSpareSkeletons()));
        Assert.True(figure.physicsController.isGrounded);
    }

    void GetUp(SController figure, bool usesIK)
    {
        figure.animationController.Object.Position = new(figure.physicsController.GetRootT().Position.X, 0.915f);
        figure.animationController.PlayRunIdleAnimation();
        if (usesIK)
            figure.lerpController.LerpPhysicsToAnimationIK(figure, () => _callbackCount++);
        else
            figure.lerpController.LerpPhysicsToAnimation(figure, () => _callbackCount++);
    }

    static SController GetLyingFigure(float jumpAngle)
    {
        SController figure = Scenes.First<SController>()!;
        figure.PerformRunJump(new() { jumpAngle = jumpAngle, speedPercent = 0.5f });
        Loop.Frame(300);
        return figure;
    }

    /// <summary>Counts skeletons that don't belong to a figure.</summary>
    static int CountSpareSkeletons()
    {
        var skeletons = new List<SAController>();
        Scenes.All(skeletons, includeInactive: true);
        return skeletons.Count(static skeleton => skeleton.Controller is null);
    }

    static Vector2[] GetPositions(ISLimbsHolder body) => Array.ConvertAll(body.GetLimbs(), limb => limb.GetTransform().Position);
}
