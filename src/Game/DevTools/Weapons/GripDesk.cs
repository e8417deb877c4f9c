using Mirevale.DevTools.Yard;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.View;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Weapons;

/// <summary>Puts weapons into the player's hands. How the mouse arranges them, at rest and at the height of the jerk after a shot, goes into their files.</summary>
public class GripDesk : TrialDesk
{
    const float Reach = 0.15f, ViewSize = 1.3f;

    WeaponInfo[] _weapons;
    int _shown;
    bool _isJerked;

    /// <summary>What the mouse can drag: all of the weapon, its muzzle, which turns it, and the marks of the hands.</summary>
    SceneObject[] _handles;
    SceneObject? _dragged;

    /// <summary>In his hands.</summary>
    public SWeapon Weapon { get; private set; }

    string WeaponFile => System.IO.Path.Combine(Assets.Root, "Weapons", Weapon.Object.Name + ".json");

    protected override CameraState Open()
    {
        _weapons = [.. Game.contentManager.WeaponInfos.Where(static info => !info.TemplateRef.IsEmpty).OrderBy(static info => info.Type)];
        Show();
        return new() { center = new(0.5f, Trial.Depth + 1.2f), size = ViewSize };
    }

    protected override void Work()
    {
        Korvo.Console.LogGUI($"{Weapon.Object.Name}, {(_isJerked ? "jerked by a shot" : "at rest")}\ndrag the weapon, its muzzle and the hands\nPageUp, PageDown  another weapon\nJ  at rest, or jerked\nS  save both\nG  back to the range");
        if (Leaf(ref _shown, _weapons.Length))
            Show();
        else if (Input.Pressed(Key.J))
            Lay(!_isJerked);
        else if (Input.Pressed(Key.S))
            Save();
        Drag(YardMouse.Place);
    }

    void Show()
    {
        SWeaponIK arms = Marksman.Arm(Clear(), _weapons[_shown].TemplateRef.Asset!);
        arms.controller.animationController.EnableAnimator(false);
        Weapon = arms.currentWeapon!;
        Weapon.weaponT.Add(Weapon.rArmAnchor = new("right hand"));
        Weapon.weaponT.Add(Weapon.lArmAnchor = new("left hand"));
        _handles = [Weapon.rArmAnchor, Weapon.lArmAnchor, Weapon.shootPoint, Weapon.weaponT.Add(new SceneObject("middle", at: Weapon.shootPoint.LocalPosition / 2))];
        Lay(jerked: false);
    }

    void Lay(bool jerked)
    {
        _isJerked = jerked;
        WeaponPlacement grip = jerked ? Weapon.kickbackPlacement! : Weapon.defaultPlacement;
        Vector2 shoulder = Weapon.currentController!.ikController.armsIKRoot.Position;
        (Weapon.weaponT.Position, Weapon.weaponT.Angle) = (shoulder + grip.weaponLocalPositionOffset, grip.weaponLocalRotationOffset);
        Weapon.rArmAnchor!.Position = shoulder + grip.ikAnchors[0].armsIKLocalPosition;
        Weapon.lArmAnchor!.Position = shoulder + grip.ikAnchors[1].armsIKLocalPosition;
    }

    void Drag(Vector2 mouse)
    {
        if (Input.Pointer.Pressed)
            _dragged = _handles.MinBy(handle => Vector2.Distance(handle.Position, mouse)) is { } nearest && Vector2.Distance(nearest.Position, mouse) < Reach ? nearest : null;
        if (!Input.Pointer.Held)
            _dragged = null;
        if (_dragged == Weapon.shootPoint)
            Weapon.weaponT.Angle += Geometry.AngleOf(mouse - Weapon.weaponT.Position) - Geometry.AngleOf(_dragged.Position - Weapon.weaponT.Position);
        else if (_dragged == _handles[^1])
            Weapon.weaponT.Position += mouse - _dragged.Position;
        else
            _dragged?.Position = mouse;
        Weapon.GetAnchorsFromController(ref _isJerked ? ref Weapon.kickbackPlacement! : ref Weapon.defaultPlacement);
        foreach (SceneObject handle in _handles)
            DebugDraw.World.Line(handle.Position - new Vector2(0.02f, 0), handle.Position + new Vector2(0.02f, 0), Paint.Crimson, 0.04f);
    }

    void Save()
    {
        JObject file = JObject.Parse(File.ReadAllText(WeaponFile));
        file["Values"]![nameof(SWeapon.defaultPlacement)] = Written(Weapon.defaultPlacement);
        file["Values"]![nameof(SWeapon.kickbackPlacement)] = Written(Weapon.kickbackPlacement!);
        NeatJson.Save(WeaponFile, file);
        Assets.ForgetData();
    }

    static JObject Written(WeaponPlacement grip) => new()
    {
        [nameof(grip.ikAnchors)] = new JArray(grip.ikAnchors.Select(static hand => new JObject { [nameof(hand.ikUnitName)] = hand.ikUnitName, [nameof(hand.armsIKLocalPosition)] = NeatJson.Place(hand.armsIKLocalPosition) })),
        [nameof(grip.weaponLocalPositionOffset)] = NeatJson.Place(grip.weaponLocalPositionOffset),
        [nameof(grip.weaponLocalRotationOffset)] = Math.Round(grip.weaponLocalRotationOffset, 1),
    };

    [Template("DevTools/Weapons/GripDesk")]
    static SceneObject Build() => new("grip desk") { new GripDesk() };
}
