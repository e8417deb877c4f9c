using Mirevale.Gameplay.Roles;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>An enemy with a weapon, clothes, a pose and a name of the player's choice.</summary>
public partial class MO_Stickman : MapObject
{
    const string DefaultPose = "Standing_0";

    /// <summary>Times the usual. With more, numbers fail before he does.</summary>
    const float MaxHealthMultiplier = 1_000_000;

    /// <summary>So far the pictures of slanting legs reach beyond them.</summary>
    const float FootOverhang = 0.1f;

    public SEnemy Enemy;
    public (float Min, float Max) AttackRadiusLimits = (1, 50);
    public int MaxNameCharacters = 256;
    public HSVA NameColorHSVA = HSVA.Opaque;

    public PropertyBool IsKillToWin { get; private set; }

    /// <summary>Whether he has a mind.</summary>
    public PropertyBool BehaviourEnabled { get; private set; }
    public PropertyFloat HealthMultiplier { get; private set; }
    public PropertyEnum Weapon { get; private set; }
    public PropertySelectionKey Pose { get; private set; }
    public PropertyEnum Skin { get; private set; }
    public PropertyBool IsLeft { get; private set; }

    /// <summary>In metres.</summary>
    public PropertyFloat AttackRadius { get; private set; }
    public PropertyString Name { get; private set; }
    public PropertyColor NameColor { get; private set; }

    SController Controller => Enemy.controller;

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Enemy.IsKillToWin = IsKillToWin.Value;
        Controller.HealthMultiplier = Math.Clamp(HealthMultiplier.Value, 0, MaxHealthMultiplier);
        Enemy.weapons.attackRadius = AttackRadius.Value;
        Controller.StickStateControllerEnabled = BehaviourEnabled.Value;
        Enemy.weapons.currentSpawnTemplate = new() { weaponName = Game.contentManager.WeaponInfos.Find(info => info.Type.Equals(Weapon.Value))?.StoredWeaponName ?? "" };
        Controller.Skin.Value = Game.contentManager.SkinInfos.Find(info => info.Type.Equals(Skin.Resolve(Skin.Value)));
        ApplyOrientation();
        ApplyPose();
        DrawName();
        if (IsEditorMode)
            DrawForEditor();
    }

    /// <summary>Down to his soles, whatever his pose: where he stands in play.</summary>
    public override Box? GetSolidBounds()
    {
        Box seen = GetBounds();
        return new(seen.Low + new Vector2(0, FootOverhang), seen.High);
    }

    protected override void OnInit()
    {
        base.OnInit();
        List<SO_StickPose> poses = Game.contentManager.StickPoses.FindAll(static pose => !pose.IsHidden);
        IsKillToWin = CreateProperty(new PropertyBool("IsKillToWin", true));
        BehaviourEnabled = CreateProperty(new PropertyBool("BehaviourEnabled", true));
        HealthMultiplier = CreateProperty(new PropertyFloat("HealthMultiplier", 1, PropertyLimits.GreaterThanZero));
        Weapon = CreateProperty(new PropertyEnum("Weapon", WeaponType.None,
            [.. Game.contentManager.WeaponInfos.Where(static info => info.CanBeUsedInMapEditor && info.Type != WeaponType.Any).Select(static info => (Enum)info.Type)]));
        Pose = CreateProperty(new PropertySelectionKey("Pose", poses.Find(static pose => pose.Name == DefaultPose) ?? poses.FirstOrDefault(), poses,
            static pose => (pose as SO_StickPose)?.Name ?? "", key => poses.Find(pose => pose.Name == key)));
        Skin = CreateProperty(new PropertyEnum("Skin", SkinType.None,
            [.. Game.contentManager.SkinInfos.Where(static info => info.CanBeUsedInMapEditor).Select(static info => (Enum)info.Type)], fallback: Controller.Skin.Value!.Type));
        IsLeft = CreateProperty(new PropertyBool("IsLeft", true));
        AttackRadius = CreateProperty(new PropertyFloat("AttackRadius", 20, AttackRadiusLimits));
        Name = CreateProperty(new PropertyString("Name", "", MaxNameCharacters));
        NameColor = CreateProperty(new PropertyColor("NameColor", Engine.Color.White, NameColorHSVA));
        ApplyOrientation();
        ApplyPose();
    }
}
