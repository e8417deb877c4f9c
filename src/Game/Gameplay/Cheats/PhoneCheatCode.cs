namespace Mirevale.Gameplay.Cheats;

/// <summary>A code the cheat phone accepts. The asset's name determines the cheat.</summary>
public class PhoneCheatCode : DataAsset
{
    public string Code;   // the keys to press
}
