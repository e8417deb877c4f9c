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
        _helpText = $"drag  pull a limb, or launch the figure\nwheel  zoom\nLeft, Right  spin\n{string.Join('\n', _keys.Select(key => $"{key.Key.ToString().TrimStart('D')}  {key.Description}"))}";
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
        (Key.Space, "jump towards the mouse", () => sandbox.Jump(Geometry.AngleOf(SandboxMouse.WorldPosition - Figure.GetCurrentRootT().Position))),
        (Key.D1, "flip", () => Figure.PlayStunt("stunt_flip_0", 0.2f)),
        (Key.D2, "caterpillar", () => Figure.PlayStunt("stunt_caterpillar_0", 0.2f)),
        (Key.D3, "stretch", () => Figure.PlayStunt("stunt_stretch_0", 0.2f)),
        (Key.G, "stand up (animated)", () => FigureSandbox.GetUp()),
        (Key.W, "get up and walk (ragdoll), or fall", () => FigureSandbox.Walk(Figure, enable: Figure.RagdollState.Value != StickRagdollState.Walk)),
        (Key.U, "use the gadget, or let go", UseGadget),
        (Key.F, "turn around", () => FigureSandbox.SetFacing(SUtils.ToOrientation(-SUtils.ToInt(Figure.Orientation)))),
        (Key.X, "shoot the limb under the mouse", SandboxDamage.Shoot),
        (Key.B, "explosion at the mouse", SandboxDamage.Blast),
        (Key.H, "set the figure on fire", SandboxDamage.Burn),
        (Key.E, "electrocute the figure", SandboxDamage.Stun),
        (Key.J, "change joint strength", CycleJointStrength),
        (Key.T, "change time scale", () => Clock.BaseScale = TimeScales[(Array.IndexOf(TimeScales, Clock.BaseScale) + 1) % TimeScales.Length]),
        (Key.I, "show joint limits, targets and measurements", () => debugOverlay.Enabled = !debugOverlay.Enabled),
        (Key.P, "edit poses", () => poseEditor.Enabled = true),
        (Key.L, "restart and reload content files", FigureSandbox.Restart),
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
