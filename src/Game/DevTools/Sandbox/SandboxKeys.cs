using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Sandbox;

/// <summary>Handles the sandbox's keyboard shortcuts and lists them on the screen.</summary>
public class SandboxKeys : Component
{
    static readonly float[] TimeScales = [1, 0.25f, 0.05f];

    public FigureSandbox sandbox;
    public FigureDebugOverlay debugOverlay;
    public PoseEditor poseEditor;

    (Key Key, string Description, Action Action)[] _keys;
    string _helpText;

    static SController Figure => FigureSandbox.Figure;

    protected override void OnCreated()
    {
        _keys = CreateKeys();
        _helpText = $"drag  pull a limb, or sling the figure\nwheel  nearer\nLeft, Right  turn\n{string.Join('\n', _keys.Select(key => $"{key.Key.ToString().TrimStart('D')}  {key.Description}"))}";
    }

    protected override void OnFrame()
    {
        if (poseEditor.Enabled)
        {
            poseEditor.Enabled = !Input.Pressed(Key.P);
            return;
        }
        HandleTurnKey(Key.Left, -1);
        HandleTurnKey(Key.Right, 1);
        foreach ((Key key, _, Action action) in _keys)
            if (Input.Pressed(key))
                action();
        Korvo.Console.LogGUI(_helpText);
        Korvo.Console.LogGUI($"{Figure.physicsController.jointParamsState}, time × {Clock.BaseScale}");
    }

    (Key Key, string Description, Action Action)[] CreateKeys() =>
    [
        (Key.R, "run", () => sandbox.Run(0.5f)),
        (Key.Space, "jump to the mouse", () => sandbox.Jump(Geometry.AngleOf(SandboxMouse.WorldPosition - Figure.GetCurrentRootT().Position))),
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
        (Key.J, "joint level", CycleJointStrength),
        (Key.T, "time scale", () => Clock.BaseScale = TimeScales[(Array.IndexOf(TimeScales, Clock.BaseScale) + 1) % TimeScales.Length]),
        (Key.I, "joints, limits, targets and numbers", () => debugOverlay.Enabled = !debugOverlay.Enabled),
        (Key.P, "pose desk", () => poseEditor.Enabled = true),
        (Key.L, "begin anew, numbers too", FigureSandbox.Restart),
    ];

    static void HandleTurnKey(Key key, int clockwise)
    {
        if (Input.Pressed(key) || Input.Released(key))
            Figure.SetTorqueInput(Input.Pressed(key) ? clockwise : 0);
    }

    /// <summary>Uses the player's gadget, or makes the figure let go of it if it's already in use. Gadgets never run out in the sandbox.</summary>
    static void UseGadget()
    {
        SpecialEquipmentHolder gadgets = SPlayer.instance.gadgets;
        gadgets.UseCount.Value = 2;
        if (!gadgets.Activate(gadgets.Gadget))
            Figure.Ungrab();
    }

    static void CycleJointStrength()
    {
        SPController ragdoll = Figure.physicsController;
        ragdoll.SetJointParams((JointsParamsState)(((int)ragdoll.jointParamsState + 1) % ragdoll.paramsPresets.Count));
    }
}
