using System.IO.Compression;
using System.Runtime.CompilerServices;
using Mirevale.Data.Records;
using Mirevale.Maps.Storage;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Maps;
using Mirevale.Workshop.Gallery;

namespace Mirevale.Tests.Data.Saving;

/// <summary>Loads a real save from before the game had a shop or campaigns. Only the pictures of its maps have been shrunk.</summary>
public class OldSaveTests
{
    [Fact]
    public void Players_with_very_old_saves_keep_everything()
    {
        using var folder = new TemporaryDataFolder();
        ZipFile.ExtractToDirectory(Path.Combine(GetFolder(), "old-save.zip"), Files.Data);
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data });
        play.Until(static () => Game.IsMenu && Game.gameMode is { IsRunning: true });

        LevelManager levels = LevelManager.Inst;
        Assert.Equal((20, 55, 8495), (levels.UniqueLevelsCompleted, levels.TotalStars, Game.DataManager.GetMoney().Amount));
        Assert.Equal(MapLockState.Unlocked, levels.GetLevelData("Level09").State);    // bought, not won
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

    static string GetFolder([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
