using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Menus.Main;
using Mirevale.Menus.Preview;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Profiles;
using Mirevale.Server.Core;
using Mirevale.Tests.Server;
using Mirevale.Tests.Server.Maps;
using Mirevale.Ui.Text;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Online.Profiles;

public class ProfileTests
{
    const int Stranger = 3;

    static Client Client => Network.ApiClient!;

    static ProfileScreen Screen => Scenes.First<ProfileScreen>()!;

    [Fact]
    public void Profile_icons_survive_a_crash_and_reach_the_server()
    {
        using var server = new TestServer(isPrivate: true);
        using var folder = new TemporaryDataFolder();
        string killed = Path.Combine(Files.Data, "killed");
        server.FailRequests(ApiPaths.ProfileUpdate);
        using (Play play = Start(Files.Data))
        {
            play.Tap("AccountPanelController");
            play.Wait(1);
            play.Hold(Key.Escape, 0.1);   // skips the screens that ask for a name and a friend's code
            play.Wait(1);
            play.Hold(Key.Escape, 0.1);
            play.Wait(1);
            ChooseIcon(play, "Face", "bear");
            ChooseIcon(play, "Background", "night");
            Assert.Equal(GetSprite("bear", ProfileIconType.Icon), Screen.ProfileIconController.Container.Icon.Sprite);
            play.Hold(Key.Escape, 0.1);
            play.Wait(1);
            Assert.Equal(GetSprite("night", ProfileIconType.Background), MainMenuCanvas.inst!.AccountPanelController.Container.IconController.Container.BackgroundIcon.Sprite);
            Copy(Files.Data, killed);
        }

        server.Intercept = static (call, next) => next(call);
        using Play next = Start(killed);
        Assert.Equal(("bear", "night"), GetIcons(Client.PlayerManager.Current!));
        Client.TryPushProfileToServer();
        next.Until(static () => Game.Data.Player.UnsentProfile == null);
        Assert.Equal(("bear", "night"), GetIcons(next.WaitForResult(Client.GetPlayerData(new() { Args = GetPlayerDataArgs.All })).Value!.Player!));
    }

    [Fact]
    public void Offline_players_keep_their_name_icon_and_coins()
    {
        using var server = new TestServer(isPrivate: true);
        using var folder = new TemporaryDataFolder();
        using (Play play = Start(Files.Data))
        {
            play.Wait(Client.TrySetUsername(new() { Username = "mira_77" }));
            Client.PlayerManager.Current!.SetUsername("mira_77");
            Client.RegisterProfileChanges(new() { Icon = "bear" });
        }

        server.Intercept = static (call, _) => Task.FromException(new IOException());
        using Play next = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true }, "");
        next.Until(static () => Game.IsMenu);
        AccountPanelContainer card = MainMenuCanvas.inst!.AccountPanelController.Container;
        Assert.Contains("mira_77", card.PlayerNameController.Container.NameText.Text);
        Assert.Equal((GetSprite("bear", ProfileIconType.Icon), 10), (card.IconController.Container.Icon.Sprite, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        next.Tap("AccountPanelController");
        next.Wait(5);
        next.Tap("Shop");
    }

    [Fact]
    public void Players_card_suggests_the_next_step()
    {
        using var server = new TestServer();
        using Play play = Start(null);
        ProfileNameContainer card = MainMenuCanvas.inst!.AccountPanelController.Container.PlayerNameController.Container;
        Assert.Equal("Sign in", card.PlayerIdText!.Text);
        var player = new PlayerModel { Id = 37, Role = RoleType.Player };
        Client.PlayerManager.SetPlayer(player);
        Game.Localization.SetLanguage("de");
        Assert.Equal("Namen wählen", card.PlayerIdText.Text);
        player.SetUsername("mira_77");
        Assert.Equal("#11", card.PlayerIdText.Text);
        Assert.Contains("mira_77", card.NameText.Text);
    }

    /// <summary>Profiles come from other players' games and other servers, so they can contain anything.</summary>
    [Theory]
    [InlineData("""{ "FavoriteSkin": "{\"Parts\":[{\"BodyPart\":\"Head\",\"Skin\":\"Hacker_0\"}]}", "FavoriteWeapon": "{\"Id\":\"weapon.Gun_0\",\"Variant\":\"Golden\"}" }""", "Head = Hacker_0", "Prefabs/Weapons/Gun_0-Golden")]
    [InlineData("""{ "FavoriteSkin": "{\"Parts\":null}", "FavoriteWeapon": "{\"Id\":null,\"Variant\":\"Purple\"}" }""", "", "", "[ProfileScreen] Error parsing product variant 'Purple'")]
    [InlineData("""{ "FavoriteSkin": "{\"Parts\":[null,{\"Skin\":99999}]}", "FavoriteWeapon": "{\"Id\":\"weapon.Spoon\"}", "FavoriteGadget": "Spoon" }""", "", "", "[ProfileScreen] Error parsing product variant ''")]
    [InlineData("""{ "FavoriteSkin": "[1,", "FavoriteWeapon": "Gun", "Icon": "../spoon", "BgIcon": "bear" }""", "", "", "Failed to Deserialize<SkinData>", "Failed to Deserialize<ProductDataModel>")]
    public void Profiles_with_invalid_data_can_be_opened(string profile, string skin, string weapon, params string[] errors)
    {
        using var server = new TestServer(isPrivate: true);
        using var log = new EngineLogRecorder();
        using Play play = Start(null);
        AddStranger(server, "<b>x</b>", profile);
        foreach (string error in errors)
            play.AllowError(error);
        ClientMisc.Inst.OpenPlayerProfile(Stranger).Forget();
        play.Wait(1);
        Assert.True(Screen.IsShown);
        Assert.Equal($"[StickPreview] DrawStick SkinData:{skin}", log.Infos.Last(static line => line.Contains("DrawStick")).Trim());
        Assert.Equal(weapon, StickPreviewManager.Inst.GetPersistent("profile").WeaponIK.currentWeapon?.Object.Template!.Path ?? "");
        Assert.Equal(errors, log.Errors.Select((error, i) => error[..errors[i].Length]));
        Assert.Contains("x", Screen.ProfileNameController.Container.NameText.Text);
        Assert.False(Screen.EditIconButton.Object.Active);
    }

    [Fact]
    public void Profiles_show_published_maps_and_open_their_pages()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Start(null);
        using TestClient maker = TestClient.SignIn(server);
        int[] maps = [.. new[] { "Boom town", "Gone", "Up" }.Select(name => maker.Publish(MapTests.CreatePackage(map => map.Name = name)).MapMetadata!.Id)];
        server.RunCommand("hide", "map", $"{maps[1]}");
        play.Wait(ClientMisc.Inst.OpenPlayerProfile(Client.PlayerManager.Current!.Id));
        play.Wait(0.5);
        Assert.Equal(["Your maps", "No maps published yet."], GetLabels());

        play.Wait(ClientMisc.Inst.OpenPlayerProfile(maker.Id));
        play.Wait(0.7);
        Assert.Equal(["Maps by Player", "Boom town", "Up"], GetLabels());
        play.Tap("Boom town");
        play.Until(static () => Scenes.First<PublishedMapScreen>() != null);

        static IEnumerable<string> GetLabels()
        {
            var labels = new List<Label>();
            Screen.MapGallery.Container.GetAllInChildren(labels);
            return labels.Select(static label => label.Text).Where(static text => !text.Contains("<sprite"));
        }
    }

    [Fact]
    public void Closed_profiles_leave_no_objects_behind()
    {
        using var server = new TestServer(isPrivate: true);
        using Play play = Start(null);
        AddStranger(server, "mireille_7", """{ "FavoriteWeapon": "{\"Id\":\"weapon.Gun_0\",\"Variant\":\"Golden\"}" }""");
        int[] componentCounts = new int[10];
        var components = new List<Component>();
        for (int i = 0; i < componentCounts.Length; i++)
        {
            ClientMisc.Inst.OpenPlayerProfile(i % 2 == 0 ? Stranger : Client.PlayerManager.Current!.Id).Forget();
            play.Wait(0.5);
            if (i == 5)
                ClientMisc.Inst.OpenPlayerProfile(Stranger).Forget();   // as if the player had followed a link
            play.Wait(0.5);
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.7);
            Scenes.All(components, includeInactive: true);
            componentCounts[i] = components.Count;
        }
        Assert.Equal(componentCounts[1], componentCounts[9]);
    }

    [Theory]
    [InlineData("Playtime", 3599, "Time played", "60.0 min")]
    [InlineData("Playtime", 3600, "Time played", "1.00 h")]
    [InlineData("CreatedAt", 0, "Joined", "01 Oct 2025")]
    [InlineData("MoneyEarned", 1234567, "Money", "1,234,567")]
    public void Statistics_are_shown_in_readable_units(string id, long value, string name, string text)
    {
        using Play play = Play.Start();
        play.Until(static () => Game.IsInitialized);
        ProfileStatController row = ProfileStatController.Build();
        row.Init(new(id, value));
        Assert.Equal((name, text), (row.Container.NameText.Text, row.Container.ValueText.Text));
    }

    [Theory]
    [InlineData(RoleType.Guest, true, "#FFF4DE", "a<b")]
    [InlineData(RoleType.Player, true, "#FFF4DE", "a<b")]
    [InlineData(RoleType.Moderator, true, "#8FD0FF", "a<b (moderator)")]
    [InlineData(RoleType.Moderator, false, "#8FD0FF", "a<b")]
    public void Names_have_the_color_of_their_role(RoleType role, bool useRolePostfix, string color, string name)
    {
        using Play play = Play.Start();
        play.Until(static () => Game.IsInitialized);
        Assert.Equal(name.Replace("a<b", RichText.Escape("a<b")).Color(Color.Parse(color)), MFormat.FormatUsername("a<b", role, useRolePostfix));
    }

    static Play Start(string? data)
    {
        Play play = Play.Start(new StartOptions { DataFolder = data, DeveloperMode = true });
        play.Until(static () => Client.IsLoggedIn.Value);
        play.Wait(0.5);
        return play;
    }

    static void AddStranger(TestServer server, string name, string profile)
    {
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("INSERT INTO players (id, role, name, created, profile) VALUES (@Stranger, 2, @name, 0, @profile)", new { Stranger, name, profile });
    }

    static void ChooseIcon(Play play, string kind, string id)
    {
        for (int i = 0; i < 2; i++)   // a double click must not close the menu again
        {
            play.Tap(Screen.EditIconButton.Object.Position + new Vector2(-10, 10));
            play.Wait(0.15);
        }
        play.Wait(0.5);
        play.Tap(kind);
        play.Wait(0.5);
        var options = new List<ProfileIconOptionButton>();
        Scenes.All(options);
        play.Tap(options.Find(option => option.IconImage.Sprite == GetSprite(id, kind == "Face" ? ProfileIconType.Icon : ProfileIconType.Background))!.Object.Position);
        play.Tap("OK");
        play.Wait(0.5);
    }

    static Sprite GetSprite(string id, ProfileIconType type) => Game.contentManager.GetProfileIconDescription(id, type)!.Icon;

    static (string?, string?) GetIcons(PlayerModel player) => (player.Profile!.Icon, player.Profile.BgIcon);

    static void Copy(string folder, string to)
    {
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
