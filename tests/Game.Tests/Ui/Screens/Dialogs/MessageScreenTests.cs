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
    public void A_question_is_answered_once(string where, bool expected)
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
            if (Enum.TryParse(where, out Key key))
                play.Hold(key, 0.02);
            else
                play.Tap(where == "background" ? new Vector2(20) : CenterOf(where));
        }
    }

    [Fact]
    public void Who_comes_to_Yes_too_early_is_heard_at_his_next_click()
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
    public void Neither_a_double_click_nor_Enter_confirms_a_loss()
    {
        using Play play = Menu.Open();
        Task<bool> answer = MessageScreen.ConfirmLoss("Delete it?", "It would be gone for good.", MFormat.Localize("MapScreen.Remove"), []);
        play.Wait(0.3);
        play.Tap(CenterOf("MapScreen.Remove"));
        play.Wait(1);
        play.Hold(Key.Enter, 0.05);
        play.Wait(0.5);
        Assert.False(answer.IsCompleted);

        play.Tap(CenterOf("MapScreen.Remove"));
        Assert.True(play.Result(answer));
    }

    [Fact]
    public void Who_plays_on_does_not_press_a_message_away_but_Enter_does()
    {
        using Play play = Menu.Open();
        MessageScreen.OK("Title", "Message");
        foreach ((Key key, bool stays) in new[] { (Key.Space, true), (Key.Enter, false) })
        {
            play.Wait(0.5);
            play.Hold(key, 0.05);
            play.Wait(0.5);
            Assert.Equal(stays, ScreenManager.inst.TryGetScreen(typeof(MessageScreen), out _));
        }
    }

    [Fact]
    public void A_dialog_closes_even_if_its_callback_fails()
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
    public void A_level_that_cannot_be_launched_says_so_and_leads_back_to_the_menu()
    {
        using Play play = Menu.Open();
        CameraFollow.inst!.Object.Destroy();   // and no level can do without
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
