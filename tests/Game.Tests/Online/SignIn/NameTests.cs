using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Online;
using Mirevale.Online.SignIn;
using Mirevale.Server.Core;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Online.SignIn;

public class NameTests
{
    const string Taken = "mira_makes";

    /// <summary>What he types, what happens before he confirms it, the sentence that he reads, and his name from then on.</summary>
    [Theory]
    [InlineData("mireille", "", "", "mireille")]
    [InlineData("mir", "", "TextValidationConstraint.TooShort", null)]
    [InlineData("mireille_of_the_roofs", "", "TextValidationConstraint.TooLong", null)]
    [InlineData("mirèille", "", "TextValidationConstraint.OnlyAllowedCharacters", null)]
    [InlineData("MIRA_Makes", "", "UsernameAvailable.IsAlreadyTaken", null)]
    [InlineData("mireille", "changed while it is asked for", "TextValidationConstraint.OnlyAllowedCharacters", null)]
    [InlineData("mireille", "changed while it is asked for, and changed back", "", "mireille")]
    [InlineData("mir", "completed after a click on the disabled button", "", "mireille")]
    [InlineData("mireille", "somebody else was faster", "error.DisplayNameIsTaken", null)]
    [InlineData("mireille", "named on another computer", "error.DisplayNameIsAlreadySet", "other")]
    public void Only_a_free_name_is_his_and_only_once(string typed, string meanwhile, string sentence, string? name)
    {
        using var server = new TestServer(isPrivate: true);   // where he has an account at once
        using Play play = Menu.Open();
        play.AllowError("MessageScreen:Error");
        play.Until(() => Network.ApiClient!.IsFullAccount);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("INSERT INTO players (role, created, name) VALUES (2, 0, @Taken)", new { Taken });
        bool isClosed = false;
        ScreenManager.inst.Create(new EnterUsernameScreenData { OnClose = () => isClosed = true });
        play.Wait(0.5);
        play.Type(typed);
        if (meanwhile.StartsWith("changed"))
        {
            play.Until(() => server.Calls.Contains(ApiPaths.UsernameAvailable));
            play.Type("é");
            play.Wait(0.5);
        }
        if (meanwhile.StartsWith("completed"))
        {
            play.Tap(Scenes.First<EnterUsernameScreen>()!.ConfirmButton.Object.Position);
            play.Type("eille");
        }
        if (meanwhile.EndsWith("changed back"))
            play.Hold(Key.Backspace, 0.05);
        play.Wait(1);
        if (meanwhile.StartsWith("somebody"))
            db.Execute("UPDATE players SET name = @typed WHERE name = @Taken", new { typed, Taken });
        if (meanwhile.StartsWith("named"))
            db.Execute("UPDATE players SET name = 'other' WHERE name IS NULL AND id > 1");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);

        string read = Scenes.First<MessageScreen>()?.MessageText.Text ?? Scenes.First<EnterUsernameScreen>()?.Field.ErrorText.Text ?? "";
        Assert.Contains(sentence == "" ? "" : MFormat.Localize(sentence, sentence.StartsWith("Text") ? MFormat.Localize("Username") : typed), read);
        play.Type("2");                // the next screen asks for a friend, and is closed before the server says who that is
        play.Wait(0.2);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal(sentence == "", TextField.Focused == null);   // who needs another name types on
        Assert.Equal((name, sentence == ""), (db.QuerySingle<string?>("SELECT name FROM players WHERE id = 2"), isClosed));
    }

    [Fact]
    public void Who_has_a_name_already_goes_on_with_it_though_no_answer_has_told_him()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.AllowError("MessageScreen:Error");
        play.AllowError(ApiPaths.UsernameSet);
        play.Until(() => Network.ApiClient!.IsFullAccount);
        bool goesOn = false;
        EnterUsernameScreen.RequireUsername(() => goesOn = true);
        play.Wait(0.5);
        server.Cut(ApiPaths.UsernameSet, Fault.AnswerIsLost);
        play.Type("mireille");
        play.Wait(1);
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        server.Cut("", Fault.None);
        Scenes.First<EnterUsernameScreen>()!.ConfirmButton.Click();
        play.Wait(1);
        Assert.Contains(MFormat.Localize("error.DisplayNameIsAlreadySet"), Scenes.First<MessageScreen>()!.MessageText.Text);
        Scenes.First<EnterUsernameScreen>()!.Hide();
        play.Wait(0.5);
        Scenes.First<EnterReferrerScreen>()!.Hide();
        Assert.True(goesOn);
    }
}
