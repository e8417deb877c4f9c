using Mirevale.Equipment.Weapons;
using Mirevale.Stick.Animation;

namespace Mirevale.Maps.ObjectTypes.Figure;

/// <summary>How he stands there, and the name above his head.</summary>
public partial class MO_Stickman
{
    /// <summary>By how much the name's background is larger than the name, in metres.</summary>
    const float NamePadding = 0.2f;

    public TextVisual NameText;
    public SpriteVisual NameBackground;

    /// <summary>In metres above the head.</summary>
    public float NameHeadOffset;

    /// <summary>Seen in the editor. In play he draws his own.</summary>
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
        SOrientation side = IsLeft.Value ? SOrientation.left : SOrientation.right;
        Enemy.startSettings.orientation = side;
        Controller.SetOrientation(side);
        Controller.ikController.ApplyOrientation(side);
    }

    /// <summary>He keeps it, and breathes if he only stands.</summary>
    void ApplyPose()
    {
        Controller.animationController.EnableAnimator(Pose.Value == DefaultPose);
        if (Pose.Item is SO_StickPose pose)
            Controller.activeAnimation.SetPose(pose.Pose);
    }

    /// <summary>A file may hold any number of letters.</summary>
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
        _previewWeapon.IsHeld = false;   // or it would shine ahead
        Controller.ikController.ActivateShootIK(Controller.Orientation);
        Enemy.weapons.UpdateWeaponIK(_previewWeapon);
        Enemy.weapons.UpdateWeaponPosition(_previewWeapon);
    }
}
