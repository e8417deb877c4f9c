using Mirevale.Equipment.Weapons;
using Mirevale.Stick.Animation;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>Handles the enemy's pose, weapon and name.</summary>
public partial class MO_Stickman
{
    const float NamePadding = 0.2f;   // metres the background is larger than the name

    public TextVisual NameText;
    public SpriteVisual NameBackground;
    public float NameHeadOffset;   // metres above the head

    /// <summary>The weapon shown in the editor. In play, the enemy draws its own weapon.</summary>
    SWeapon? _previewWeapon;
    SceneObject? _head;

    public override void OnStartEditor()
    {
        base.OnStartEditor();
        _head = Controller.animationController.GetLimb("head")!.GetTransform();
        Controller.InitializeWithSettings(Enemy.startSettings with { ownerType = StickmanOwnerType.Dummy });
        ApplyPose();
        DrawForEditor();
    }

    public override void OnStartGame()
    {
        base.OnStartGame();
        _head = Controller.physicsController.GetLimb("head")!.GetTransform();
    }

    protected override void OnLateFrame()
    {
        if (_head.Exists())
            (NameText.Object.Position, NameText.Object.Angle) = (_head.Position + new Vector2(0, NameHeadOffset), 0);
    }

    void ApplyOrientation()
    {
        SOrientation orientation = IsLeft.Value ? SOrientation.left : SOrientation.right;
        Enemy.startSettings.orientation = orientation;
        Controller.SetOrientation(orientation);
        Controller.ikController.ApplyOrientation(orientation);
    }

    /// <summary>Applies the chosen pose. The default pose is animated, so the enemy breathes.</summary>
    void ApplyPose()
    {
        Controller.animationController.EnableAnimator(Pose.Value == DefaultPose);
        if (Pose.Item is SO_StickPose pose)
            Controller.activeAnimation.SetPose(pose.Pose);
    }

    /// <summary>Shows the name above the enemy's head. Truncates names that are too long, because map files can contain them.</summary>
    void DrawName()
    {
        string name = Name.Value[..Math.Min(Name.Value.Length, MaxNameCharacters)];
        (NameText.Text, NameText.Color) = (RichText.Escape(name), NameColor.Value);
        NameText.Object.Active = name != "";
        NameBackground.Size = NameText.LocalBounds.Size + new Vector2(NamePadding);
    }

    void DrawForEditor()
    {
        if (Controller.Skin.Value is { } skin)
            Controller.equipmentHolder.EquipAnimationController(skin);
        DrawWeapon();
        CacheParts();
    }

    void DrawWeapon()
    {
        _previewWeapon?.Object.Destroy();
        _previewWeapon = Enemy.weapons.CurrentTemplate?.Create<SWeapon>(Controller.Object);
        if (_previewWeapon == null)
        {
            Controller.ikController.ActivateIK(false, SOrientation.none);
            return;
        }
        _previewWeapon.EquipOnStickman(Controller);
        _previewWeapon.IsMirrored = IsLeft.Value;
        _previewWeapon.IsHeld = false;   // turns off the laser sight
        Controller.ikController.ActivateShootIK(Controller.Orientation);
        Enemy.weapons.UpdateWeaponIK(_previewWeapon);
        Enemy.weapons.UpdateWeaponPosition(_previewWeapon);
    }
}
