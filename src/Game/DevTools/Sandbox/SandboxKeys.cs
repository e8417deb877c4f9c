using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Sandbox;

/// <summary>The keys of the yard, listed where the console shows its lines.</summary>
public class SandboxKeys : Component
{
    static readonly float[] Speeds = [1, 0.25f, 0.05f];

    public FigureSandbox yard;
    public FigureDebugOverlay xray;
    public PoseEditor desk;

    (Key Key, string Does, Action Deed)[] _keys;
    string _help;

    static SController Figure => FigureSandbox.Figure;

    protected override void OnCreated()
    {
        _keys = CreateKeys();
        _help = $"drag  pull a limb, or sling the figure\nwheel  nearer\nLeft, Right  turn\n{string.Join('\n', _keys.Select(key => $"{key.Key.ToString().TrimStart('D')}  {key.Does}"))}";
    }

    protected override void OnFrame()
    {
        if (desk.Enabled)
        {
            desk.Enabled = !Input.Pressed(Key.P);
            return;
        }
        Turn(Key.Left, -1);
        Turn(Key.Right, 1);
        foreach ((Key key, _, Action action) in _keys)
            if (Input.Pressed(key))
                action();
        Korvo.Console.LogGUI(_help);
        Korvo.Console.LogGUI($"{Figure.physicsController.jointParamsState}, time × {Clock.BaseScale}");
    }

    (Key Key, string Does, Action Deed)[] CreateKeys() =>
    [
        (Key.R, "run", () => yard.Run(0.5f)),
        (Key.Space, "jump to the mouse", () => yard.Jump(Geometry.AngleOf(SandboxMouse.WorldPosition - Figure.GetCurrentRootT().Position))),
        (Key.D1, "flip", () => Figure.PlayStunt("stunt_flip_0", 0.2f)),
        (Key.D2, "caterpillar", () => Figure.PlayStunt("stunt_caterpillar_0", 0.2f)),
        (Key.D3, "stretch", () => Figure.PlayStunt("stunt_stretch_0", 0.2f)),
        (Key.G, "get up into the animation", () => FigureSandbox.GetUp()),
        (Key.W, "get up and walk, or fall", () => FigureSandbox.Walk(Figure, enable: Figure.RagdollState.Value != StickRagdollState.Walk)),
        (Key.U, "use the taken gadget, or let go", UseGadget),
        (Key.F, "face the other way", () => FigureSandbox.SetFacing(SUtils.ToOrientation(-SUtils.ToInt(Figure.Orientation)))),
        (Key.X, "shoot at the mouse", SandboxDamage.Shoot),
        (Key.B, "blast", SandboxDamage.Blast),
        (Key.H, "heat: burn", SandboxDamage.Burn),
        (Key.E, "electricity: stun", SandboxDamage.Stun),
        (Key.J, "joint level", ChangeJoints),
        (Key.T, "time scale", () => Clock.BaseScale = Speeds[(Array.IndexOf(Speeds, Clock.BaseScale) + 1) % Speeds.Length]),
        (Key.I, "joints, limits, targets and numbers", () => xray.Enabled = !xray.Enabled),
        (Key.P, "pose desk", () => desk.Enabled = true),
        (Key.L, "begin anew, numbers too", FigureSandbox.Restart),
    ];

    static void Turn(Key key, int clockwise)
    {
        if (Input.Pressed(key) || Input.Released(key))
            Figure.SetTorqueInput(Input.Pressed(key) ? clockwise : 0);
    }

    /// <summary>As often as one likes.</summary>
    static void UseGadget()
    {
        SpecialEquipmentHolder gadgets = SPlayer.instance.gadgets;
        gadgets.UseCount.Value = 2;
        if (!gadgets.Activate(gadgets.Gadget))
            Figure.Ungrab();
    }

    static void ChangeJoints()
    {
        SPController ragdoll = Figure.physicsController;
        ragdoll.SetJointParams((JointsParamsState)(((int)ragdoll.jointParamsState + 1) % ragdoll.paramsPresets.Count));
    }
}
