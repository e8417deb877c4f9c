using Mirevale.DevTools.Figure;
using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Yard;

/// <summary>The keys of the yard, listed where the console shows its lines.</summary>
public class YardKeys : Component
{
    static readonly float[] Speeds = [1, 0.25f, 0.05f];

    public FigureYard yard;
    public FigureXray xray;
    public PoseDesk desk;

    (Key Key, string Does, Action Deed)[] _keys;
    string _help;

    static SController Figure => FigureYard.Figure;

    protected override void OnCreated()
    {
        _keys = Keys();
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
        foreach ((Key key, _, Action deed) in _keys)
            if (Input.Pressed(key))
                deed();
        Korvo.Console.LogGUI(_help);
        Korvo.Console.LogGUI($"{Figure.physicsController.jointParamsState}, time × {Clock.BaseScale}");
    }

    (Key Key, string Does, Action Deed)[] Keys() =>
    [
        (Key.R, "run", () => yard.Run(0.5f)),
        (Key.Space, "jump to the mouse", () => yard.Jump(Geometry.AngleOf(YardMouse.Place - Figure.GetCurrentRootT().Position))),
        (Key.D1, "flip", () => Figure.PlayStunt("stunt_flip_0", 0.2f)),
        (Key.D2, "caterpillar", () => Figure.PlayStunt("stunt_caterpillar_0", 0.2f)),
        (Key.D3, "stretch", () => Figure.PlayStunt("stunt_stretch_0", 0.2f)),
        (Key.G, "get up into the animation", () => FigureYard.GetUp()),
        (Key.W, "get up and walk, or fall", () => FigureYard.Walk(Figure, on: Figure.RagdollState.Value != StickRagdollState.Walk)),
        (Key.U, "use the taken gadget, or let go", UseGadget),
        (Key.F, "face the other way", () => FigureYard.Face(SUtils.ToOrientation(-SUtils.ToInt(Figure.Orientation)))),
        (Key.X, "shoot at the mouse", YardHits.Shoot),
        (Key.B, "blast", YardHits.Blast),
        (Key.H, "heat: burn", YardHits.Burn),
        (Key.E, "electricity: stun", YardHits.Stun),
        (Key.J, "joint level", ChangeJoints),
        (Key.T, "time scale", () => Clock.BaseScale = Speeds[(Array.IndexOf(Speeds, Clock.BaseScale) + 1) % Speeds.Length]),
        (Key.I, "joints, limits, targets and numbers", () => xray.Enabled = !xray.Enabled),
        (Key.P, "pose desk", () => desk.Enabled = true),
        (Key.L, "begin anew, numbers too", FigureYard.Restart),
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
