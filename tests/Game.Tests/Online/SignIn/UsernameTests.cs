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

public class UsernameTests
{
    const string Taken = "mira_makes";

    /// <summary>Each case has the name the player types, what happens before they confirm it, the message they see, and their name afterwards.</summary>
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
    public void Players_can_choose_one_name_if_it_is_available(string typed, string interruption, string expectedMessage, string? name)
    {
        using var server = new TestServer(isPrivate: true);   // players have an account there from the start
        using Play play = Menu.Open();
        play.AllowError("MessageScreen:Error");
        play.Until(() => Network.ApiClient!.IsFullAccount);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("INSERT INTO players (role, created, name) VALUES (2, 0, @Taken)", new { Taken });
        bool isClosed = false;
        ScreenManager.inst.Create(new EnterUsernameScreenData { OnClose = () => isClosed = true });
        play.Wait(0.5);
        play.Type(typed);
        if (interruption.StartsWith("changed"))
        {
            play.Until(() => server.RequestedPaths.Contains(ApiPaths.UsernameAvailable));
            play.Type("é");
            play.Wait(0.5);
        }
        if (interruption.StartsWith("completed"))
        {
            play.Tap(Scenes.First<EnterUsernameScreen>()!.ConfirmButton.Object.Position);
            play.Type("eille");
        }
        if (interruption.EndsWith("changed back"))
            play.Hold(Key.Backspace, 0.05);
        play.Wait(1);
        if (interruption.StartsWith("somebody"))
            db.Execute("UPDATE players SET name = @typed WHERE name = @Taken", new { typed, Taken });
        if (interruption.StartsWith("named"))
            db.Execute("UPDATE players SET name = 'other' WHERE name IS NULL AND id > 1");
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);

        string message = Scenes.First<MessageScreen>()?.MessageText.Text ?? Scenes.First<EnterUsernameScreen>()?.Field.ErrorText.Text ?? "";
        Assert.Contains(expectedMessage == "" ? "" : MFormat.Localize(expectedMessage, expectedMessage.StartsWith("Text") ? MFormat.Localize("Username") : typed), message);
        play.Type("2");                // the next screen asks for a friend, and closes before the server responds
        play.Wait(0.2);
        play.Hold(Key.Escape, 0.05);
        play.Wait(0.5);
        Assert.Equal(expectedMessage == "", TextField.Focused == null);   // after an error, the player can type another name
        Assert.Equal((name, expectedMessage == ""), (db.QuerySingle<string?>("SELECT name FROM players WHERE id = 2"), isClosed));
    }

    [Fact]
    public void Names_count_even_if_the_response_gets_lost()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Menu.Open();
        play.AllowError("MessageScreen:Error");
        play.AllowError(ApiPaths.UsernameSet);
        play.Until(() => Network.ApiClient!.IsFullAccount);
        bool goesOn = false;
        EnterUsernameScreen.RequireUsername(() => goesOn = true);
        play.Wait(0.5);
        server.SetFault(ApiPaths.UsernameSet, NetworkFault.ResponseLost);
        play.Type("mireille");
        play.Wait(1);
        play.Hold(Key.Enter, 0.05);
        play.Wait(1);
        server.SetFault("", NetworkFault.None);
        Scenes.First<EnterUsernameScreen>()!.ConfirmButton.Click();
        play.Wait(1);
        Assert.Contains(MFormat.Localize("error.DisplayNameIsAlreadySet"), Scenes.First<MessageScreen>()!.MessageText.Text);
        Scenes.First<EnterUsernameScreen>()!.Hide();
        play.Wait(0.5);
        Scenes.First<EnterReferrerScreen>()!.Hide();
        Assert.True(goesOn);
    }
}
