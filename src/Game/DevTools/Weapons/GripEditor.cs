using Mirevale.DevTools.Sandbox;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Weapons;

/// <summary>Edits how figures hold their weapons, both at rest and at the peak of the recoil.</summary>
public class GripEditor : ArenaEditor
{
    const float GrabRadius = 0.15f,   // metres
        ViewSize = 1.3f;   // half the view height, in metres

    WeaponInfo[] _weapons;
    int _weaponIndex;
    bool _isInKickback;

    /// <summary>The points the mouse can drag: both hands, the muzzle (which rotates the weapon) and the weapon itself.</summary>
    SceneObject[] _handles;
    SceneObject? _draggedHandle;

    public SWeapon Weapon { get; private set; }

    string WeaponFilePath => System.IO.Path.Combine(Assets.Root, "Weapons", Weapon.Object.Name + ".json");

    protected override CameraState Open()
    {
        _weapons = [.. Game.contentManager.WeaponInfos.Where(static info => !info.TemplateRef.IsEmpty).OrderBy(static info => info.Type)];
        Show();
        return new() { center = new(0.5f, TestArena.GroundY + 1.2f), size = ViewSize };
    }

    protected override void UpdateEditor()
    {
        Korvo.Console.LogGUI($"{Weapon.Object.Name}, {(_isInKickback ? "recoil" : "at rest")}\ndrag  move the weapon, its muzzle or a hand\nPageUp, PageDown  change weapon\nJ  switch between rest and recoil\nS  save both\nG  close the grip editor");
        if (TurnPage(ref _weaponIndex, _weapons.Length))
            Show();
        else if (Input.Pressed(Key.J))
            ApplyPlacement(!_isInKickback);
        else if (Input.Pressed(Key.S))
            Save();
        Drag(SandboxMouse.WorldPosition);
    }

    void Show()
    {
        SWeaponIK weaponIK = WeaponAimer.EquipWeapon(ResetArena(), _weapons[_weaponIndex].TemplateRef.Asset!);
        weaponIK.controller.animationController.EnableAnimator(false);
        Weapon = weaponIK.currentWeapon!;
        Weapon.weaponT.Add(Weapon.rArmAnchor = new("right hand"));
        Weapon.weaponT.Add(Weapon.lArmAnchor = new("left hand"));
        _handles = [Weapon.rArmAnchor, Weapon.lArmAnchor, Weapon.shootPoint, Weapon.weaponT.Add(new SceneObject("middle", position: Weapon.shootPoint.LocalPosition / 2))];
        ApplyPlacement(isInKickback: false);
    }

    void ApplyPlacement(bool isInKickback)
    {
        _isInKickback = isInKickback;
        WeaponPlacement placement = isInKickback ? Weapon.kickbackPlacement! : Weapon.defaultPlacement;
        Vector2 shoulder = Weapon.currentController!.ikController.armsIKRoot.Position;
        (Weapon.weaponT.Position, Weapon.weaponT.Angle) = (shoulder + placement.weaponLocalPositionOffset, placement.weaponLocalRotationOffset);
        Weapon.rArmAnchor!.Position = shoulder + placement.ikAnchors[0].armsIKLocalPosition;
        Weapon.lArmAnchor!.Position = shoulder + placement.ikAnchors[1].armsIKLocalPosition;
    }

    void Drag(Vector2 mouse)
    {
        if (Input.Pointer.Pressed)
            _draggedHandle = _handles.MinBy(handle => Vector2.Distance(handle.Position, mouse)) is { } nearest && Vector2.Distance(nearest.Position, mouse) < GrabRadius ? nearest : null;
        if (!Input.Pointer.Held)
            _draggedHandle = null;
        if (_draggedHandle == Weapon.shootPoint)
            Weapon.weaponT.Angle += Geometry.AngleOf(mouse - Weapon.weaponT.Position) - Geometry.AngleOf(_draggedHandle.Position - Weapon.weaponT.Position);
        else if (_draggedHandle == _handles[^1])
            Weapon.weaponT.Position += mouse - _draggedHandle.Position;
        else
            _draggedHandle?.Position = mouse;
        Weapon.GetAnchorsFromController(ref _isInKickback ? ref Weapon.kickbackPlacement! : ref Weapon.defaultPlacement);
        foreach (SceneObject handle in _handles)
            DebugDraw.World.Line(handle.Position - new Vector2(0.02f, 0), handle.Position + new Vector2(0.02f, 0), Palette.Crimson, 0.04f);
    }

    void Save()
    {
        JObject json = JObject.Parse(File.ReadAllText(WeaponFilePath));
        json["Values"]![nameof(SWeapon.defaultPlacement)] = ToJson(Weapon.defaultPlacement);
        json["Values"]![nameof(SWeapon.kickbackPlacement)] = ToJson(Weapon.kickbackPlacement!);
        ReadableJson.Save(WeaponFilePath, json);
        Assets.ClearDataCache();
    }

    static JObject ToJson(WeaponPlacement placement) => new()
    {
        [nameof(placement.ikAnchors)] = new JArray(placement.ikAnchors.Select(static hand => new JObject { [nameof(hand.ikUnitName)] = hand.ikUnitName, [nameof(hand.armsIKLocalPosition)] = ReadableJson.FormatPosition(hand.armsIKLocalPosition) })),
        [nameof(placement.weaponLocalPositionOffset)] = ReadableJson.FormatPosition(placement.weaponLocalPositionOffset),
        [nameof(placement.weaponLocalRotationOffset)] = Math.Round(placement.weaponLocalRotationOffset, 1),
    };

    [Template("DevTools/Weapons/GripEditor")]
    static SceneObject CreateEditor() => new("grip editor") { new GripEditor() };
}
