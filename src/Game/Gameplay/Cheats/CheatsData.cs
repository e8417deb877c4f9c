namespace Mirevale.Gameplay.Cheats;

/// <summary>The player's cheat settings. Out-of-range values are clamped, whether typed in or loaded from a save.</summary>
public class CheatsData
{
    /// <summary>The master switch. If false, none of the other cheats apply.</summary>
    public bool Enabled;

    public bool Gravity = true;
    public bool GodMode;
    public bool Mutations;

    /// <summary>Multiplies the knockback from weapons.</summary>
    public float Knockback { get; set => field = Math.Clamp(value, 0, 10); } = 1;

    public bool Hitboxes;

    /// <summary>Multiplies the view size. The limits keep the whole figure in view and the edge of the world out of it.</summary>
    public float CameraSize { get; set => field = Math.Clamp(value, 0.5f, 4); } = 1;

    public bool ShowFPS;
    public bool Fly;
    public float TimeScale { get; set => field = Math.Clamp(value, 0.1f, 10); } = 1;
    public bool SuperWeapons;
    public bool SuperGadgets;

    public static CheatsData CreateClearNoCheats() => new();
}
