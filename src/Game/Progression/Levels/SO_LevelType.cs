using Mirevale.Data.AssetRefs;

namespace Mirevale.Progression.Levels;

/// <summary>The rules of a type of levels, and how it ends. What its file doesn't name is as it stands here; where no level runs, all is.</summary>
public class SO_LevelType : DataAsset
{
    public LevelType Type;
    public AssetRef<Template> LoseScreenRef = new();
    public AssetRef<Template> WinScreenRef = new();

    /// <summary>Its wins and stars count for the player's progress.</summary>
    public bool IsMain = true;

    /// <summary>What the player does in it counts for his missions and achievements.</summary>
    public bool CountsDeeds = true;

    /// <summary>For wins and for what is found in it.</summary>
    public bool Pays = true;

    /// <summary>Money that each banknote brings.</summary>
    public int BanknoteWorth = 2;

    /// <summary>That a win brings; the next of the cycle if none is named.</summary>
    public string? Lootbox;

    /// <summary>Whatever ends it, the player keeps what he has collected.</summary>
    public bool IsAlwaysWon;

    /// <summary>In game seconds: who gets no further for longer is taken back to his stage, at no cost. At 0 he may lie there as long as he likes.</summary>
    public float Patience;
    public bool CanRestart = true;
    public bool AllowsCheats = true;

    /// <summary>The player may put props of his own into it.</summary>
    public bool AllowsProps = true;

    /// <summary>Other things may speak to the player, sell him something or lead him out of it.</summary>
    public bool AllowsDistractions = true;

    /// <summary>The player is still learning: it gives its own hints, more time to aim, and weapons that don't run out.</summary>
    public bool Teaches;

    /// <summary>The player sets out with what he likes best, and goes on to another level when he likes.</summary>
    public bool ChoosesEquipment = true, ChoosesLevel = true;

    /// <summary>In real seconds: for how long he sees how it ended.</summary>
    public float EndDelay = 1.5f;
}
