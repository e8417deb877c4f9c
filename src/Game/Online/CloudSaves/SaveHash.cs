using System.Security.Cryptography;
using System.Text;
using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;

namespace Mirevale.Online.CloudSaves;

/// <summary>Computes a hash that changes when the player makes progress, but not when they merely launch the game, even on another day.</summary>
static class SaveHash
{
    /// <summary>Placeholder for a hash that is computed once the game has started, because startup can add missing data and pay out rewards.</summary>
    public const string Pending = "taken";

    /// <summary>Returns the hash of the progress saved on disk.</summary>
    public static async Task<string> ComputeForSavedFile()
    {
        List<MetaModel> maps = [.. MapManager.inst.OwnMaps.Select(static map => map.Model.Meta)];
        string path = Game.DataManager.GetDataContainerPath(Game.DataController.Description);
        return await Worker.Run(async () => Compute(await Files.Read(path) ?? [], maps));
    }

    /// <summary>Returns the hash of the current progress, including unsaved changes.</summary>
    public static string ComputeForCurrentProgress() => Compute(Game.DataManager.ToFileBytes(Game.DataController), MapManager.inst.OwnMaps.Select(static map => map.Model.Meta));

    static string Compute(byte[] progress, IEnumerable<MetaModel> maps) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(GetHashInput(progress, maps))));

    internal static string GetHashInput(byte[] progress, IEnumerable<MetaModel> maps)
    {
        DataContainer_Game save = DataManager.ReadModel(progress) ?? new();
        (save.Meta, save.Settings, save.Missions) = (new() { Marks = null! }, new(), new());   // no marks, because saves from older versions have none
        save.Player.CopyAccountFrom(new());   // the account doesn't count as progress
        (save.Stats.ActivePlaytimeSeconds, save.Stats.DailyIndex, save.Other.LastCollectDailyTime) = (0, 0, default);
        save.Stats.Stats.RemoveAll(static stat => stat is BasicStat { Type: EStat.PlaytimeSeconds or EStat.GameEnters or EStat.MoneyEarn });
        save.Inventory.Currencies.RemoveAll(static currency => currency.Type is CurrencyType.Coins or CurrencyType.Money);   // neither counts as progress: coins are stored on the server, and daily rewards add money
        save.Inventory.Lootboxes.ForEach(static box => box.UnlockTime = default);   // left out because it changes if the clock is set back
        save.Content.MapPaths = [.. maps.Select(GetHashInput).Order(StringComparer.Ordinal)];
        return JsonUtils.Serializer.Serialize(save);
    }

    /// <summary>Combines everything that identifies the version of a map.</summary>
    internal static string GetHashInput(MetaModel map) => $"{map.FileId} {map.LastEditDate:O} {map.Name} {map.Description} {string.Join(' ', map.Tags)} {map.Lang} {map.PublishingPrice} {map.YouTubeUrl}";
}
