using Mirevale.Gameplay.Roles;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Skins;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>An enemy whose weapon, outfit, pose and name the player can choose.</summary>
public partial class MO_Stickman : MapObject
{
    const string DefaultPose = "Standing_0";
    const float MaxHealthMultiplier = 1_000_000;   // times normal health; larger values would cause floating-point errors
    const float FootOverhang = 0.1f;   // metres; the sprites of slanted legs reach this far below the feet

    public SEnemy Enemy;
    public (float Min, float Max) AttackRadiusLimits = (1, 50);
    public int MaxNameCharacters = 256;
    public HSVA NameColorHSVA = HSVA.Opaque;

    public PropertyBool IsKillToWin { get; private set; }
    public PropertyBool BehaviourEnabled { get; private set; }   // whether the enemy's AI is enabled
    public PropertyFloat HealthMultiplier { get; private set; }
    public PropertyEnum Weapon { get; private set; }
    public PropertySelectionKey Pose { get; private set; }
    public PropertyEnum Skin { get; private set; }
    public PropertyBool IsLeft { get; private set; }
    public PropertyFloat AttackRadius { get; private set; }   // metres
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

    /// <summary>Returns the enemy's bounds without the part below its soles, so the magnet puts its feet on the ground.</summary>
    public override Box? GetSolidBounds()
    {
        Box visibleBounds = GetBounds();
        return new(visibleBounds.Low + new Vector2(0, FootOverhang), visibleBounds.High);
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
