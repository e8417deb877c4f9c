using Mirevale.Gameplay.Cameras;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Screens.Dialogs;

public class MessageScreenTests
{
    [Theory]
    [InlineData("NO", false)]
    [InlineData("YES", true)]
    [InlineData("background", false)]
    [InlineData("Escape", false)]
    [InlineData("Enter", true)]
    public void Questions_are_only_answered_once(string input, bool expected)
    {
        using Play play = Menu.Open();
        List<bool> answers = [];
        MessageScreen.YesNo("Sure?", "It can't be undone.", answers.Add);
        play.Wait(1);
        Press();
        Press();
        Assert.Equal([expected], answers);
        play.Wait(0.5);
        Assert.Equal([expected], answers);
        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));

        void Press()
        {
            if (Enum.TryParse(input, out Key key))
                play.Hold(key, 0.02);
            else
                play.Tap(input == "background" ? new Vector2(20) : CenterOf(input));
        }
    }

    [Fact]
    public void Clicking_Yes_too_early_has_no_effect()
    {
        using Play play = Menu.Open();
        List<bool> answers = [];
        MessageScreen.YesNo("Sure?", "It can't be undone.", answers.Add);
        foreach (double wait in new[] { 0.6, 0.4 })
        {
            play.Wait(wait);
            Assert.Empty(answers);
            play.Tap(CenterOf("YES"));
        }
        Assert.Equal([true], answers);
    }

    [Fact]
    public void Double_clicks_and_Enter_do_not_confirm_destructive_actions()
    {
        using Play play = Menu.Open();
        Task<bool> answer = MessageScreen.ConfirmDestructiveAction("Delete it?", "It would be gone for good.", MFormat.Localize("MapScreen.Remove"), []);
        play.Wait(0.3);
        play.Tap(CenterOf("MapScreen.Remove"));
        play.Wait(1);
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        Assert.False(answer.IsCompleted);

        play.Tap(CenterOf("MapScreen.Remove"));
        Assert.True(play.WaitForResult(answer));
    }

    [Fact]
    public void Enter_closes_messages_but_Space_does_not()
    {
        using Play play = Menu.Open();
        MessageScreen.OK("Title", "Message");
        foreach ((Key key, bool staysOpen) in new[] { (Key.Space, true), (Key.Enter, false) })
        {
            play.Wait(0.5);
            play.Hold(key, 0.05);
            play.Wait(0.5);
            Assert.Equal(staysOpen, ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        }
    }

    [Fact]
    public void Dialogs_close_even_if_their_callback_fails()
    {
        using Play play = Menu.Open();
        play.AllowError("Broken callback");
        MessageScreen.OK("Title", "Message", static () => throw new InvalidOperationException("Broken callback"));
        play.Wait(0.5);

        play.Tap("OK");
        play.Wait(0.5);

        Assert.False(ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
    }

    [Fact]
    public void Players_see_an_error_and_return_to_the_menu_if_a_level_cannot_start()
    {
        using Play play = Menu.Open();
        CameraFollow.inst!.Object.Destroy();   // levels can't start without a camera
        play.AllowError("FailedToLoadMap");
        Game.LoadLevel("Level01").Forget();
        play.Until(() => !LoadingScreen.Inst.RootGroup.Object.Active);
        play.Wait(0.5);
        play.Tap("OK");
        play.Until(() => Game.IsMenu);
    }

    static Vector2 CenterOf(string text)
    {
        List<Label> labels = [];
        Scenes.All(labels);
        return labels.Find(label => label.Text == MFormat.Localize(text))!.Object.Position;
    }
}
