namespace Mirevale.Stick.Core.Limbs;

/// <summary>Data for the 14 limbs every figure has, always in the same order. All angles are for figures that face right.</summary>
public static partial class SUtils
{
    public const int limbsCount = 14;
    public const float minRunSpeed = 4, maxRunSpeed = 7;   // m/s

    record Limb(string Name, string Parent, float AngleOffset, float Min, float Max, float DamageFactor, float Mass, int AimPriority, int Order);

    static readonly Limb[] Limbs =
    [
        new("spine0", "", 0, 0, 0, 1, 1.1174f, 90, 0),
        new("spine1", "spine0", 90, -30, 15, 1, 1.6327f, 100, 15),
        new("spine2", "spine1", 90, -30, 15, 1, 1.5956f, 90, 30),
        new("head", "spine2", 90, -50, 20, 2.5f, 0.694f, 50, 45),
        new("rarm1", "spine2", 90, -179, 145, 0.8f, 0.2707f, 60, 60),
        new("rarm2", "rarm1", -90, 0, 145, 0.6f, 0.19f, 20, 75),
        new("larm1", "spine2", 90, -179, 145, 0.8f, 0.2707f, 60, -30),
        new("larm2", "larm1", -90, 0, 145, 0.6f, 0.19f, 20, -45),
        new("rleg1", "spine0", 90, -20, 140, 1, 1.4165f, 70, 15),
        new("rleg2", "rleg1", -90, -150, 5, 0.7f, 0.433f, 50, 30),
        new("rleg3", "rleg2", -90, -110, -70, 0.35f, 0.7f, 10, 45),
        new("lleg1", "spine0", 90, -20, 140, 1, 1.4165f, 70, -15),
        new("lleg2", "lleg1", -90, -150, 5, 0.7f, 0.433f, 50, -30),
        new("lleg3", "lleg2", -90, -110, -70, 0.35f, 0.7f, 10, -45),
    ];

    public static readonly string[] limbsNames = [.. Limbs.Select(limb => limb.Name)];

    /// <summary>The angle between each limb and its parent at a joint angle of 0, in degrees.</summary>
    public static readonly float[] limbsAngleOffsets = [.. Limbs.Select(limb => limb.AngleOffset)];

    /// <summary>The joint limits for figures that face right, despite the name. For figures that face left, the limits are mirrored.</summary>
    public static readonly LimbAngleLimits[] leftLimbsAnglesLimits = [.. Limbs.Select(limb => new LimbAngleLimits(limb.Min, limb.Max))];

    /// <summary>The parent of each limb, or an empty string for the root.</summary>
    public static readonly IReadOnlyDictionary<string, string> LimbsConnectionParent = CreateLookup(limb => limb.Parent);

    public static readonly IReadOnlyDictionary<string, IReadOnlyList<string>> LimbsConnectionChildren =
        CreateLookup<IReadOnlyList<string>>(parent => [.. Limbs.Where(limb => limb.Parent == parent.Name).Select(limb => limb.Name)]);

    public static readonly IReadOnlyDictionary<string, float> collisionDamageModificators = CreateLookup(limb => limb.DamageFactor);
    public static readonly IReadOnlyDictionary<string, float> shotDamageModificators = CreateLookup(limb => limb.DamageFactor);
    public static readonly IReadOnlyDictionary<string, StickmanPhysicsLimbInfo> physicsLimbsInfo = CreateLookup(limb => new StickmanPhysicsLimbInfo(limb.DamageFactor, limb.Mass));

    /// <summary>How much enemies prefer to aim at each limb.</summary>
    public static readonly IReadOnlyDictionary<string, int> limbsWeaponIKPriority = CreateLookup(limb => limb.AimPriority);

    /// <summary>The sorting order of each limb's sprite. Higher values are in front.</summary>
    public static readonly IReadOnlyDictionary<string, int> limbsOrderLayers = CreateLookup(limb => limb.Order);

    /// <summary>The limbs attached directly to the skeleton's root.</summary>
    public static readonly string[] noRootLimbs = ["spine0", "rleg1", "lleg1"];

    public static readonly string[] weaponIKLimbs = ["rarm1", "rarm2", "larm1", "larm2"];
    public static readonly string[] weaponIKUnits = ["rarmIK", "larmIK"];
    public static readonly string[] limbsIK = ["rarmIK", "larmIK", "rlegIK", "llegIK"];

    public static int StickmanLayer => Layers.GetNumber("stickman");
    public static int EnemyLayer => Layers.GetNumber("stickman-enemy");

    public static int ToInt(SOrientation orientation) => orientation == SOrientation.left ? -1 : 1;

    public static SOrientation ToOrientation(int sign) => sign == -1 ? SOrientation.left : SOrientation.right;

    /// <summary>Returns the sine of an angle in radians, rescaled to a range of 0 to 1.</summary>
    public static float GetProgress(float radians) => MathF.Sin(radians) * 0.5f + 0.5f;

    /// <summary>Returns the limb's index in all arrays of limbs, or −1 if there is no such limb.</summary>
    public static int GetLimb(string name) => Array.IndexOf(limbsNames, name);

    public static ISLimb? GetLimb(ISLimbsHolder limbsHolder, string limbName) => limbsHolder.GetLimb(limbName);

    internal static Box GetBounds(ISLimb[] limbs)
    {
        Box bounds = limbs[0].GetBounds();
        foreach (ISLimb limb in limbs)
            bounds = bounds.Union(limb.GetBounds());
        return bounds;
    }

    /// <summary>Creates a dictionary with the head first and all other limbs in their usual order.</summary>
    static Dictionary<string, T> CreateLookup<T>(Func<Limb, T> getValue) => Limbs.OrderByDescending(limb => limb.Name == "head").ToDictionary(limb => limb.Name, getValue);
}
