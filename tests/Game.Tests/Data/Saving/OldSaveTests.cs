using System.IO.Compression;
using System.Runtime.CompilerServices;
using Mirevale.Data.Records;
using Mirevale.Maps.Storage;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Maps;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Tests.Data.Saving;

/// <summary>The save is from the days when there was neither shop nor adventure; only the pictures of its maps have shrunk.</summary>
public class OldSaveTests
{
    [Fact]
    public void Who_comes_back_after_a_long_time_finds_all_that_he_had()
    {
        using var folder = new PlayerFolder();
        ZipFile.ExtractToDirectory(Path.Combine(Here(), "old-save.zip"), Files.Data);
        using Play play = Play.Start(new StartOptions { Data = Files.Data });
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });

        LevelManager levels = LevelManager.Inst;
        Assert.Equal((20, 55, 8495), (levels.UniqueLevelsCompleted, levels.TotalStars, Game.DataManager.Money().Amount));
        Assert.Equal(MapLockState.Unlocked, levels.GetLevelData("Level09").State);    // he had paid for it
        Assert.Equal(["SpaceGuy Head", "Civilian Torso", "Golden_0 Legs"], Game.DataController.EquipedSkin.Value.Parts.Select(static part => $"{part.Skin} {part.BodyPart}"));
        Assert.Equal(["My outfit", "Sunday best"], Game.Data.Inventory.CustomSkins.Select(static outfit => outfit.Name));

        play.Tap("Create", within: 10);
        play.Wait(1);
        List<MapView> maps = [];
        Scenes.All(maps);
        Assert.Equal(["Up we go", "Three ouches", "Home run"], maps.Select(static map => map.NameText.Text));
        foreach (MapController map in MapManager.inst.MapControllers.FindAll(static map => map.Model.Meta.CanEdit))
            play.PlayMap(map.Model.FileId);
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
