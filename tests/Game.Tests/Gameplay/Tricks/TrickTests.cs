using Korvo.Stats;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Tricks;
using Mirevale.Hud.Tricks;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Tests.Gameplay.Tricks;

public class TrickTests
{
    [Fact]
    public void Flips_are_counted_within_a_single_flight()
    {
        using Play play = Play.Start("Test_Objectives");
        play.Until(() => Game.gameMode is { IsRunning: true });
        SController figure = SPlayer.instance.controller;
        Fly();
        Turn(-800);
        Assert.Equal("", DescribeTricks());

        LevelController.instance.CurrentStage.Value!.State.Value = StageState.AfterStart;
        Turn(-350);
        Land();
        Fly();
        Turn(-20);
        Turn(290);
        Turn(-290);
        Assert.Equal("", DescribeTricks());

        Turn(-710);
        Assert.Equal("FrontFlip 2", DescribeTricks());
        Assert.Equal("Front flip x2", Scenes.First<TrickPopup>()!.Text.Text);
        GrabLimb hand = figure.physicsController.grabLimbs[0];
        figure.physicsController.TryGrab(hand, Scenes.Active.Add(new SceneObject("bar", hand.grabPoint.Position)), hand.grabPoint.Position);
        Turn(-360);
        figure.Ungrab();
        Turn(370);
        Assert.Equal("FrontFlip 2, BackFlip 1", DescribeTricks());
        Assert.Equal("Backflip x1", Scenes.First<TrickPopup>()!.Text.Text);
        play.Wait(2);
        Assert.Null(Scenes.First<TrickPopup>());

        void Fly()
        {
            figure.SetState(SCState.physics);
            figure.physicsController.LimbsRbAction(static body => (body.Kinematic, body.Collides) = (true, false));
            figure.Object.Position += new Vector2(0, 60);
            play.Wait(0.3);
        }

        void Land()
        {
            figure.SetState(SCState.animation);
            play.Frames(2);
        }

        void Turn(int degrees)
        {
            for (int turned = 0; turned < Math.Abs(degrees); turned += 10)
            {
                figure.GetCurrentRootT().Angle += 10 * Math.Sign(degrees);
                play.Frames(1);
            }
        }
    }

    static string DescribeTricks() => string.Join(", ", new[] { TrickType.FrontFlip, TrickType.BackFlip }
        .Select(trick => (trick, StatManager.Instance.GetStat(new TypedStat<TrickType>(EStat.Trick, trick, 0)).Value))
        .Where(trick => trick.Value > 0).Select(trick => $"{trick.trick} {trick.Value}"));
}
