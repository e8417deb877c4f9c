using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Gameplay.Roles;

public class AllyTests
{
    public static TheoryData<string, Action<SController, SController>> Occasions => new()
    {
        { "AllyCheer", static (_, enemy) => enemy.health -= 1 },
        { "AllyThanks", static (_, _) => Figures.AddEnemy(6).Die() },
        { "AllyWorry", static (player, _) => player.health -= 1 },
    };

    [Theory]
    [MemberData(nameof(Occasions))]
    public void Allies_comment_on_events(string lineKey, Action<SController, SController> triggerEvent)
    {
        using Play play = Play.Start("Test_Floor");
        play.Until(() => Game.IsInitialized);
        SController player = Figures.AddPlayer(0, 1), enemy = Figures.AddEnemy(4);
        SAlly ally = Assets.Get<Template>("Prefabs/Stick/Ally")!.Create<SAlly>();
        ally.Object.Position = new(2, 0.92f);
        ally.Init();
        string[] expected = [MFormat.Localize($"Line.{lineKey}.0"), MFormat.Localize($"Line.{lineKey}.1")];
        var bubbles = new List<StickDialogueDrawer>();
        for (int i = 0; i < 30 && !bubbles.Exists(bubble => expected.Contains(bubble.Text.Text)); i++)
        {
            play.Wait(1.1);
            triggerEvent(player, enemy);
            play.Frames(2);
            Scenes.All(bubbles);
        }
        Assert.Contains(bubbles, bubble => expected.Contains(bubble.Text.Text));
    }
}
