using Mirevale.Stick.Animation;

namespace Mirevale.Tests.Stick.Animation.Blend;

public class BlendTests
{
    int _finished;

    [Theory]
    [InlineData(60, false)]    // falls on its face
    [InlineData(60, true)]
    [InlineData(130, true)]    // and on its back
    public void A_ragdoll_that_lies_gets_up_into_its_animation(float jumpAngle, bool reaches)
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Lying(jumpAngle);
        float health = figure.health;
        GetUp(figure, reaches);
        Vector2[] before = Places(figure.physicsController);
        int frames = 0;
        for (; figure.State.Value == SCState.p_to_a; frames++)
        {
            Assert.Equal(0, _finished);
            Loop.Frame(1);
            Vector2[] now = Places(figure.physicsController);
            Assert.All(now.Zip(before), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.3f));
            before = now;
        }
        Assert.InRange(frames, 30, 33);
        Assert.Equal((SCState.animation, health), (figure.State.Value, figure.health));
        Assert.All(before.Zip(Places(figure.animationController)), pair => Assert.InRange(Vector2.Distance(pair.First, pair.Second), 0, 0.001f));
        Loop.Frame(30);
        Assert.Equal((1, 0), (_finished, SpareSkeletons()));
        Assert.Equal(before, Places(figure.physicsController));
    }

    [Fact]
    public void Whatever_moves_the_figure_next_ends_its_getting_up()
    {
        using Play play = Play.Start("Test_Floor");
        SController figure = Lying(60);
        GetUp(figure, reaches: true);
        Loop.Frame(10);
        GetUp(figure, reaches: false);
        Loop.Frame(25);
        Assert.Equal((SCState.p_to_a, 0, 1), (figure.State.Value, _finished, SpareSkeletons()));
        figure.PerformRunJump(new() { jumpAngle = 45, speedPercent = 1 });
        Loop.Frame(60);
        Assert.Equal((SCState.physics, 0, 0), (figure.State.Value, _finished, SpareSkeletons()));

        GetUp(figure, reaches: true);
        Loop.Frame(10);
        figure.Die();
        Loop.Frame(120);
        Assert.Equal((SCState.physics, 0, 0), (figure.State.Value, _finished, SpareSkeletons()));
        Assert.True(figure.physicsController.isGrounded);
    }

    void GetUp(SController figure, bool reaches)
    {
        figure.animationController.Object.Position = new(figure.physicsController.GetRootT().Position.X, 0.915f);
        figure.animationController.PlayRunIdleAnimation();
        if (reaches)
            figure.lerpController.LerpPhysicsToAnimationIK(figure, () => _finished++);
        else
            figure.lerpController.LerpPhysicsToAnimation(figure, () => _finished++);
    }

    static SController Lying(float jumpAngle)
    {
        SController figure = Scenes.First<SController>()!;
        figure.PerformRunJump(new() { jumpAngle = jumpAngle, speedPercent = 0.5f });
        Loop.Frame(300);
        return figure;
    }

    /// <summary>Those that no figure owns.</summary>
    static int SpareSkeletons()
    {
        var all = new List<SAController>();
        Scenes.All(all, includeInactive: true);
        return all.Count(static skeleton => skeleton.Controller is null);
    }

    static Vector2[] Places(ISLimbsHolder body) => Array.ConvertAll(body.GetLimbs(), limb => limb.GetTransform().Position);
}
