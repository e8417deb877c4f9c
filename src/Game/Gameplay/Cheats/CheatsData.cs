namespace Mirevale.Gameplay.Cheats;

public class CheatsData
{
    /// <summary>While it is off, none of the others counts.</summary>
    public bool Enabled;

    public bool Gravity = true;
    public bool GodMode;
    public bool Mutations;

    /// <summary>How hard weapons push, as a multiple.</summary>
    public float Knockback = 1;

    public bool Hitboxes;
    public float CameraSize = 1;
    public bool ShowFPS;
    public bool Fly;
    public float TimeScale = 1;
    public bool SuperWeapons;
    public bool SuperGadgets;

    public static CheatsData CreateClearNoCheats() => new();
}
