using Mirevale.DevTools.Figure;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.View;
using Mirevale.Ui.Screens.Kit;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Weapons;

/// <summary>Puts weapons into the player's hands. How the mouse arranges them, at rest and at the height of the jerk after a shot, goes into their files.</summary>
public class GripDesk : Component
{
    const float Reach = 0.15f, ViewSize = 1.3f;

    static readonly CameraStateTransition AtOnce = new() { time = 0 };

    WeaponInfo[] _weapons;
    int _shown;
    bool _isJerked;
    Trial? _trial;

    /// <summary>What the mouse can drag: all of the weapon, its muzzle, which turns it, and the marks of the hands.</summary>
    SceneObject[] _handles;
    SceneObject? _dragged;

    /// <summary>In his hands.</summary>
    public SWeapon Weapon { get; private set; }

    string WeaponFile => System.IO.Path.Combine(Assets.Root, "Weapons", Weapon.Object.Name + ".json");

    protected override void OnFrame()
    {
        if (Input.Pressed(Key.G))
            Switch(_trial == null);
        if (_trial == null)
            return;
        Korvo.Console.LogGUI($"{Weapon.Object.Name}, {(_isJerked ? "jerked by a shot" : "at rest")}\ndrag the weapon, its muzzle and the hands\nPageUp, PageDown  another weapon\nJ  at rest, or jerked\nS  save both\nG  back to the range");
        if (Input.Pressed(Key.PageDown) || Input.Pressed(Key.PageUp))
            Show((_shown + (Input.Pressed(Key.PageDown) ? 1 : _weapons.Length - 1)) % _weapons.Length);
        else if (Input.Pressed(Key.J))
            Lay(!_isJerked);
        else if (Input.Pressed(Key.S))
            Save();
        Drag(YardMouse.Place);
    }

    protected override void OnDisabled() => Switch(false);

    void Switch(bool open)
    {
        if (open)
        {
            _weapons = [.. Game.contentManager.WeaponInfos.Where(static info => !info.TemplateRef.IsEmpty).OrderBy(static info => info.Type)];
            CameraFollow.inst!.SetCameraState(new CameraState { center = new(0.5f, Trial.Depth + 1.2f), size = ViewSize }, AtOnce);
            Show(_shown);
            return;
        }
        if (_trial != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ReturnFromCameraState(AtOnce);
        _trial?.Dispose();
        _trial = null;
    }

    void Show(int weapon)
    {
        _trial?.Dispose();
        _trial = new();
        _shown = weapon;
        SWeaponIK arms = Marksman.Arm(_trial, _weapons[weapon].TemplateRef.Asset!);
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
            Pen.World.Line(handle.Position - new Vector2(0.02f, 0), handle.Position + new Vector2(0.02f, 0), Paint.Crimson, 0.04f);
    }

    void Save()
    {
        JObject file = JObject.Parse(File.ReadAllText(WeaponFile));
        file["Values"]![nameof(SWeapon.defaultPlacement)] = Written(Weapon.defaultPlacement);
        file["Values"]![nameof(SWeapon.kickbackPlacement)] = Written(Weapon.kickbackPlacement!);
        NeatJson.Save(WeaponFile, file);
        Assets.Forget();
    }

    static JObject Written(WeaponPlacement grip) => new()
    {
        [nameof(grip.ikAnchors)] = new JArray(grip.ikAnchors.Select(static hand => new JObject { [nameof(hand.ikUnitName)] = hand.ikUnitName, [nameof(hand.armsIKLocalPosition)] = Written(hand.armsIKLocalPosition) })),
        [nameof(grip.weaponLocalPositionOffset)] = Written(grip.weaponLocalPositionOffset),
        [nameof(grip.weaponLocalRotationOffset)] = Math.Round(grip.weaponLocalRotationOffset, 1),
    };

    static JArray Written(Vector2 place) => new(Math.Round(place.X, 3), Math.Round(place.Y, 3));

    [Template("DevTools/Weapons/GripDesk")]
    static SceneObject Build() => new("grip desk") { new GripDesk() };
}
