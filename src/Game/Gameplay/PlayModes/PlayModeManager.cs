using Mirevale.Data.Records;
using Mirevale.Data.Saving;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay.PlayModes;

/// <summary>Tracks which play modes the player has unlocked, and the progress in each.</summary>
public class PlayModeManager : Component
{
    public static PlayModeManager Inst;

    readonly EngineLogger _log = new("PlayModeManager");
    readonly SavedIndex<PlayModeData> _index = new(static mode => mode.Id);
    readonly List<PlayModeInfo> _unannouncedModes = [];
    List<PlayModeInfo> _playModes = [];

    /// <summary>Whether the player has beaten every level of the selected mode.</summary>
    public bool HasWonAllLevels => GetCurrentSelectedPlayMode()?.LevelsGroup?.levels.TrueForAll(IsWon) == true;

    public bool HasUntriedMode => _playModes.Exists(IsUntried);

    static List<PlayModeInfo> Infos => Game.contentManager.PlayModeInfos;

    static List<PlayModeData> SavedModes => Game.Data.Gameplay.PlayModes;

    public void Init()
    {
        Inst = this;
        _playModes = Infos.FindAll(static mode => mode.Display);
        UpdatePlayModesData();
    }

    /// <summary>Returns the saved state of a mode, creating it if necessary.</summary>
    public PlayModeData GetPlayModeData(string id)
    {
        if (_index.Find(SavedModes, id) is { } savedMode)
            return savedMode;
        var data = new PlayModeData { Id = id };
        SavedModes.Add(data);
        return data;
    }

    /// <summary>Unlocks all modes whose requirements are met. Unlocked modes are never locked again.</summary>
    public void UpdatePlayModesData()
    {
        foreach (PlayModeInfo mode in _playModes)
        {
            PlayModeData data = GetPlayModeData(mode.Id);
            if (data.IsUnlocked || !mode.CheckRequirement().Success)
                continue;
            data.IsUnlocked = data.IsNew = true;
            if (mode.PlayRequirement != null)
                _unannouncedModes.Add(mode);
            _log.Info($"{mode.Id} is unlocked");
        }
    }

    /// <summary>Returns the modes the player has unlocked since the previous call.</summary>
    public PlayModeInfo[] TakeUnannouncedModes()
    {
        PlayModeInfo[] modes = [.. _unannouncedModes];
        _unannouncedModes.Clear();
        return modes;
    }

    public bool HasNewPlayMode() => _playModes.Exists(mode => PlayModeIsNew(mode.Id));

    public bool PlayModeIsNew(string id) => GetPlayModeData(id) is { IsUnlocked: true, IsNew: true };

    /// <summary>Returns whether a mode is unlocked, but the player hasn't beaten any of its levels. Modes without a list of levels, e.g. campaigns, count as tried once the player has opened them.</summary>
    public bool IsUntried(PlayModeInfo mode) => GetPlayModeData(mode.Id) is { IsUnlocked: true } data && (data.IsNew || mode.LevelsGroup?.levels.Exists(IsWon) == false);

    /// <summary>Returns the selected mode, or null if the save refers to one that no longer exists.</summary>
    public PlayModeInfo? GetCurrentSelectedPlayMode() => Infos.Find(static mode => mode.Id == Game.DataController.SelectedPlayModeId.Value);

    /// <summary>Returns the progress shown on the mode's card: levels beaten, ducks found and, in levels that require kills, the enemies in beaten levels.</summary>
    public string GetPlayModeStats(PlayModeInfo info)
    {
        if (info is not { Type: PlayModeType.Default, LevelsGroup.levels: var levels })
            return "";
        int wins = 0, collected = 0, kills = 0;
        foreach (LevelInfo level in levels)
        {
            LevelData data = LevelManager.Inst.GetLevelData(level.Id);
            collected += data.MapItems.Count(static item => item.IsCollected);
            if (data.Wins == 0)
                continue;
            wins++;
            kills += level.StickmanEnemiesCount;
        }
        return FormatProgress(wins, levels.Count, TextIcon.LevelWin)
            + FormatProgress(collected, levels.Sum(static level => level.MapItemMoneyCount), TextIcon.Duck)
            + (levels is [{ levelType: LevelType.killer }, ..] ? FormatProgress(kills, levels.Sum(static level => level.StickmanEnemiesCount), TextIcon.Kills) : "");
    }

    static bool IsWon(LevelInfo level) => LevelManager.Inst.GetLevelData(level.Id).BestStars > 0;

    static string FormatProgress(int done, int total, TextIcon icon) => total == 0 ? "" : $"{done}/{total}{MFormat.TextIconStr(icon)} ";
}
