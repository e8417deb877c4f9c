using Mirevale.Data.AssetRefs;

namespace Mirevale.Progression.Levels;

/// <summary>The rules for a type of level. The defaults also apply outside levels.</summary>
public class SO_LevelType : DataAsset
{
    public LevelType Type;
    public AssetRef<Template> LoseScreenRef = new();
    public AssetRef<Template> WinScreenRef = new();

    /// <summary>Whether wins and stars count towards the player's progress.</summary>
    public bool CountsAsProgress = true;

    /// <summary>Whether the player's actions count towards missions and achievements.</summary>
    public bool CountsTowardsGoals = true;

    /// <summary>Whether the player earns money for wins and for the items they find.</summary>
    public bool PaysMoney = true;
    public int BanknoteWorth = 2;   // money per banknote

    /// <summary>The lootbox for a win. If null, the player gets the next lootbox in the cycle.</summary>
    public string? Lootbox;

    /// <summary>Whether the player keeps everything they've collected, no matter how the level ends.</summary>
    public bool IsAlwaysWon;

    /// <summary>How long the player can be stuck before being returned to the last stage for free, in seconds (game time). 0 disables this.</summary>
    public float StuckTimeout;
    public bool CanRestart = true;
    public bool AllowsCheats = true;

    /// <summary>Whether the player can place their own props.</summary>
    public bool AllowsProps = true;

    /// <summary>Whether the player can pause, visit the store and get pop-ups.</summary>
    public bool AllowsDistractions = true;

    /// <summary>Whether this is a tutorial, in which the player gets extra hints, more time to aim and unlimited ammunition.</summary>
    public bool IsTutorial;

    public bool CanChooseEquipment = true,   // whether the player can change their equipment before the level
        CanChooseLevel = true;   // whether the player can choose another level on the pause screen
    public float EndDelay = 1.5f;   // seconds (real time) until the end screen
}
