namespace Mirevale.Gameplay.Cheats;

/// <summary>How the player has set his cheats. What is beyond a limit, be it typed or loaded, becomes the limit.</summary>
public class CheatsData
{
    /// <summary>While it is off, none of the others counts.</summary>
    public bool Enabled;

    public bool Gravity = true;
    public bool GodMode;
    public bool Mutations;

    /// <summary>How hard weapons push, as a multiple.</summary>
    public float Knockback { get; set => field = Math.Clamp(value, 0, 10); } = 1;

    public bool Hitboxes;

    /// <summary>Half shows a figure from head to foot, and four times as much still no edge of the world.</summary>
    public float CameraSize { get; set => field = Math.Clamp(value, 0.5f, 4); } = 1;

    public bool ShowFPS;
    public bool Fly;
    public float TimeScale { get; set => field = Math.Clamp(value, 0.1f, 10); } = 1;
    public bool SuperWeapons;
    public bool SuperGadgets;

    public static CheatsData CreateClearNoCheats() => new();
}
