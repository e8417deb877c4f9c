namespace Mirevale.Gameplay.Cheats;

/// <summary>A word that the cheat phone knows. Its name says what comes of it.</summary>
public class PhoneCheatCode : DataAsset
{
    /// <summary>The keys to press.</summary>
    public string Code;
}
