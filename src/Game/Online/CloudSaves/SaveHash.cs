using System.Security.Cryptography;
using System.Text;
using Korvo.Stats;
using Mirevale.Data;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;

namespace Mirevale.Online.CloudSaves;

/// <summary>Tells whether the player has done anything since a save was pushed or taken: it stays the same for who only starts the game, whatever day it is.</summary>
static class SaveHash
{
    /// <summary>Stands for one that was just taken, until the game has read it: it adds what this device lacks.</summary>
    public const string Pending = "taken";

    /// <summary>Of what was last saved.</summary>
    public static async Task<string> ComputeSaved()
    {
        List<MetaModel> maps = [.. MapManager.inst.OwnMaps.Select(static map => map.Model.Meta)];
        string path = Game.DataManager.GetDataContainerPath(Game.DataController.Description);
        return await Worker.Run(async () => Compute(await Files.Read(path) ?? [], maps));
    }

    /// <summary>Of what isn't saved yet, too.</summary>
    public static string ComputeUnsaved() => Compute(Game.DataManager.ToFileBytes(Game.DataController), MapManager.inst.OwnMaps.Select(static map => map.Model.Meta));

    static string Compute(byte[] progress, IEnumerable<MetaModel> maps) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(GetHashInput(progress, maps))));

    internal static string GetHashInput(byte[] progress, IEnumerable<MetaModel> maps)
    {
        DataContainer_Game save = DataManager.ReadModel(progress) ?? new();
        (save.Meta, save.Settings, save.Missions) = (new() { Marks = null! }, new(), new());   // as in saves from before, which had none
        save.Player.CopyAccountFrom(new());   // nobody's
        (save.Stats.ActivePlaytimeSeconds, save.Stats.DailyIndex, save.Other.LastCollectDailyTime) = (0, 0, default);
        save.Stats.Stats.RemoveAll(static stat => stat is BasicStat { Type: EStat.PlaytimeSeconds or EStat.GameEnters or EStat.MoneyEarn });
        save.Inventory.Currencies.RemoveAll(static currency => currency.Type is CurrencyType.Coins or CurrencyType.Money);   // the server's, and the daily present
        save.Inventory.Lootboxes.ForEach(static box => box.UnlockTime = default);   // a clock that was put back moves it
        save.Content.MapPaths = [.. maps.Select(GetHashInput).Order(StringComparer.Ordinal)];
        return JsonUtils.Serializer.Serialize(save);
    }

    /// <summary>Which map it is, when he last built on it, and what he says about it.</summary>
    internal static string GetHashInput(MetaModel map) => $"{map.FileId} {map.LastEditDate:O} {map.Name} {map.Description} {string.Join(' ', map.Tags)} {map.Lang} {map.PublishingPrice} {map.YouTubeUrl}";
}
