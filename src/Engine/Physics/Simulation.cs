using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Engine;

/// <summary>The world of bodies: takes over what has changed on objects, moves everything in fixed steps and brings the objects along.</summary>
static class Simulation
{
    public const int Substeps = 2;
    const int FineSubsteps = 8, FineStepsAfter = 2, StepsBetweenLooks = 50;
    const float DeepestFall = 100;

    static readonly List<Body> Bodies = [];
    static readonly List<SceneObject> Changed = [];
    static readonly List<FlatBody> Disturbed = [];

    /// <summary>Those that hold somebody awake, in this step.</summary>
    static readonly List<Joint> Strained = [];
    static SolverIterations _iterations = Iterations(position: 3), _fineIterations = Iterations(position: 1);
    static bool _isDrawn;
    static int _steps, _fineSteps;
    static float _substep;
    static long _shows;

    public static readonly List<Joint> Joints = [];

    public static World World { get; private set; } = null!;

    /// <summary>Where searches look: all fixtures by their places.</summary>
    public static IBroadPhase Tree { get; private set; } = null!;

    /// <summary>What joints without another body hold on to.</summary>
    public static FlatBody Ground { get; private set; } = null!;

    [AtStart]
    static void Begin()
    {
        Bodies.Clear();
        Joints.Clear();
        Changed.Clear();
        Disturbed.Clear();
        (_steps, _fineSteps) = (0, 0);
        World = new World(new PairSearch()) { Gravity = new(0, -9.81f) };
        Tree = World.ContactManager.BroadPhase;
        Ground = World.CreateBody();
        World.ContactManager.ContactFilter = static (a, b) => ((Collider)a.Tag).Meets((Collider)b.Tag) && !TriggerSearch.Takes(a, b);
        World.ContactManager.PreSolve = static (FlatContact contact, ref Manifold _) =>
        {
            Mix(contact, ((Collider)contact.FixtureA.Tag).Surface, ((Collider)contact.FixtureB.Tag).Surface);
            contact.Enabled &= !HiddenSides.Meet(contact);
        };
        Reports.Begin(World.ContactManager);
        TriggerSearch.Begin();
        Loop.At(FrameStep.StepStart, StandAsSimulated);
        Loop.At(FrameStep.Physics, Step);
        Loop.At(FrameStep.Reports, BreakJoints);
        Loop.At(FrameStep.Reports, Reports.Tell);
        Loop.At(FrameStep.StepsEnd, StandAsDrawn);
    }

    /// <summary>Something on or below the object was moved, switched or given another layer or parent: looked at before anybody needs it.</summary>
    public static void Note(SceneObject o)
    {
        o.HasPhysics = true;
        for (SceneObject? above = o.Parent; above is { HasPhysics: false }; above = above.Parent)
            above.HasPhysics = true;
        if (Changed.Count == 0 || Changed[^1] != o)
            Changed.Add(o);
    }

    /// <summary>Brings the solver up to date with the objects. Cheap when nothing has changed.</summary>
    public static void Settle()
    {
        if (Changed.Count == 0)
            return;
        for (int i = 0; i < Changed.Count; i++)
            if (!Changed[i].IsGone)
                Settle(Changed[i], BodyAbove(Changed[i]));
        Changed.Clear();
        foreach (Body body in Bodies)
            body.Weigh();
        for (int i = 0; i < Joints.Count;)
        {
            Joint joint = Joints[i];
            joint.Settle();
            if (i < Joints.Count && Joints[i] == joint)
                i++;   // else it has gone with a body
        }
        Tree.UpdatePairs(World.ContactManager.OnBroadphaseCollision);
        foreach (FlatBody flat in Disturbed)
            WakeAround(flat);
        Disturbed.Clear();
    }

    public static void Add(Body body)
    {
        Bodies.Add(body);
        body.Flat.Tag = body;
        World.Add(body.Flat);
    }

    public static void Remove(Body body)
    {
        Bodies.Remove(body);
        while (body.Flat.FixtureList.Count > 0)
            ((Collider)body.Flat.FixtureList[0].Tag).Detach();
        body.Flat.World.Remove(body.Flat);
        body.Flat.Tag = null;   // the solver's buffers remember it for long
        if (body.IsGone)
            foreach (Joint joint in Joints.FindAll(j => j.Holds(body)))
                joint.Destroy();
    }

    public static void Put(FlatBody flat, Pose place)
    {
        FlatVector at = place.At.ToFlat();
        flat.SetTransformIgnoreContacts(ref at, place.Turn);
        Disturb(flat);
    }

    /// <summary>Wakes it and who touches it, once the solver knows who that is. A fixed body would wake nobody, and a trigger neither.</summary>
    public static void Disturb(FlatBody flat) => Disturbed.Add(flat);

    public static void WakeAll()
    {
        foreach (Body body in Bodies)
            body.Wake();
    }

    /// <summary>After the layer table has changed.</summary>
    public static void FilterAgain()
    {
        foreach (FlatBody flat in World.BodyList)
            foreach (Fixture fixture in flat.FixtureList)
                ((Collider)fixture.Tag).FilterAgain();
    }

    public static void ChooseSwept()
    {
        foreach (Body body in Bodies)
            body.ChooseSwept(_substep);
    }

    /// <summary>The scale as seen: negative in x if mirrored, and never nothing, since sizes are divided by.</summary>
    public static Vector2 FormOf(SceneObject o)
    {
        Vector2 scale = Vector2.Max(o.WorldScale, new(0.01f));
        return o.Mirrored ? scale with { X = -scale.X } : scale;
    }

    static void Step()
    {
        Settle();
        if (Bodies.Exists(static b => !b.IsAsleep))
            Advance();
        else
            TriggerSearch.Look();
        foreach (Body body in Bodies)
            if (body.Kinematic)
                Reports.FindUnsolved(body);
        Show(1);
    }

    /// <summary>Takes small substeps, for so many steps to come.</summary>
    public static void Refine(int steps) => _fineSteps = Math.Max(_fineSteps, steps + 1);

    /// <summary>
    /// Impacts at high speed would pull the joints of a figure apart: smaller substeps hold them until the blow has gone through all of it. They don't
    /// end with the blow, since the solver begins with the impulses of the last substep, stretched to the length of the next: those of an impact would
    /// fling the figure up again.
    /// </summary>
    static void Advance()
    {
        _fineSteps = Bodies.Exists(ImpactSearch.Looms) ? Math.Max(_fineSteps, 1 + FineStepsAfter) : Math.Max(0, _fineSteps - 1);
        bool isFine = _fineSteps > 0;
        int substeps = isFine ? FineSubsteps : Substeps;
        _substep = Clock.Step / substeps;
        foreach (Body body in Bodies)
            body.BeforeStep();
        foreach (Joint joint in Joints)
            if (joint.BeforeStep())
                Strained.Add(joint);
        for (int i = 0; i < substeps; i++)
        {
            foreach (Joint joint in Strained)
                joint.BeforeSubstep(_substep);
            World.Step(_substep, ref isFine ? ref _fineIterations : ref _iterations);
            Rescue.Calm();
            foreach (Body body in Bodies)
                body.Limit();
            TriggerSearch.Look();
            foreach (Joint joint in Strained)
                joint.AfterSubstep(_substep, 1f / substeps);
        }
        Strained.Clear();
        World.ClearForces();
        foreach (Body body in Bodies)
            body.AfterStep();
        if (++_steps % StepsBetweenLooks == 0)
            StopFallen();
    }

    /// <summary>Who is far below everything that stands would fall for ever, out of sight: he sleeps until he is put elsewhere.</summary>
    static void StopFallen()
    {
        float lowest = float.PositiveInfinity;
        foreach (FlatBody flat in World.BodyList)
            if (flat.BodyType != BodyType.Dynamic)
                foreach (Fixture fixture in flat.FixtureList)
                    lowest = MathF.Min(lowest, ((Collider)fixture.Tag).Bounds.Low.Y);
        if (lowest == float.PositiveInfinity)
            return;
        foreach (Body body in Bodies)
            if (body.Flat.Position.Y < lowest - DeepestFall)
                body.Sleep();
    }

    static void BreakJoints()
    {
        if (!Joints.Exists(static j => j.IsOverloaded))
            return;
        foreach (Joint joint in Joints.FindAll(static j => j.IsOverloaded))
            if (!joint.IsGone)
                joint.Break();   // another's end may have taken it along
    }

    static void StandAsSimulated()
    {
        Settle();
        if (_isDrawn)
            Show(1);
        _isDrawn = false;
    }

    static void StandAsDrawn()
    {
        Settle();
        Show(MathF.Max(0, (float)((Clock.Now - Clock.StepNow) / Clock.Step)));
        _isDrawn = true;
    }

    static void Show(float share)
    {
        _shows++;
        foreach (Body body in Bodies)
            body.Show(share, _shows);
    }

    static void Settle(SceneObject o, Body? above)
    {
        if (!o.HasPhysics)
            return;
        if (o.Get<Body>() is { IsSimulated: true } body)
        {
            body.Settle(above);
            above = body;
        }
        foreach (Component c in o.Components)
            if (c is Collider { IsOn: true } collider)
                collider.Settle(above);
        foreach (SceneObject child in o.Children)
            Settle(child, above);
    }

    static Body? BodyAbove(SceneObject o)
    {
        for (SceneObject? above = o.Parent; above is not null; above = above.Parent)
            if (above.Get<Body>() is { IsSimulated: true } body)
                return body;
        return null;
    }

    static void WakeAround(FlatBody flat)
    {
        flat.Awake = true;
        for (ContactEdge? edge = flat.ContactList; edge is not null; edge = edge.Next)
            edge.Other.Awake = true;
    }

    static void Mix(FlatContact contact, Surface a, Surface b) =>
        (contact.Friction, contact.Restitution) = (Surface.FrictionOf(a, b), Surface.BounceOf(a, b));

    /// <summary>Forces act through all substeps: they are cleared after the last.</summary>
    static SolverIterations Iterations(int position) =>
        new() { VelocityIterations = 8, PositionIterations = position, TOIVelocityIterations = 8, TOIPositionIterations = 20, AutoClearForces = false };
}
