using System.Numerics;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;

namespace Engine;

/// <summary>The physics world: passes changes to objects on to the solver, simulates in fixed steps, and applies the results to the objects.</summary>
static class Simulation
{
    public const int Substeps = 2;   // per step
    const int FineSubsteps = 8,   // per step
        FineStepsAfterImpact = 2, FallCheckInterval = 50;   // steps
    const float MaxFallDepth = 100;   // metres

    static readonly List<Body> Bodies = [];
    static readonly List<SceneObject> Changed = [];
    static readonly List<SolverBody> WakeQueue = [];

    /// <summary>The joints that are awake in this step.</summary>
    static readonly List<Joint> ActiveJoints = [];
    static SolverIterations _iterations = CreateIterations(position: 3), _fineIterations = CreateIterations(position: 1);
    static bool _showsInterpolatedPoses;
    static int _steps, _fineSteps;
    static float _substep;
    static long _poseUpdateId;

    public static readonly List<Joint> Joints = [];

    public static World World { get; private set; } = null!;

    /// <summary>All fixtures in the solver's search tree, for queries.</summary>
    public static IBroadPhase BroadPhase { get; private set; } = null!;

    /// <summary>The fixed body at the other end of joints that connect a body to the world.</summary>
    public static SolverBody Ground { get; private set; } = null!;

    [AtStart]
    static void Begin()
    {
        Bodies.Clear();
        Joints.Clear();
        Changed.Clear();
        WakeQueue.Clear();
        (_steps, _fineSteps) = (0, 0);
        World = new World(new FilteredBroadPhase()) { Gravity = new(0, -9.81f) };
        BroadPhase = World.ContactManager.BroadPhase;
        Ground = World.CreateBody();
        World.ContactManager.ContactFilter = static (a, b) => ((Collider)a.Tag).CollidesWith((Collider)b.Tag) && !TriggerDetector.TryTake(a, b);
        World.ContactManager.PreSolve = static (SolverContact contact, ref Manifold _) =>
        {
            CombineSurfaces(contact, ((Collider)contact.FixtureA.Tag).Surface, ((Collider)contact.FixtureB.Tag).Surface);
            contact.Enabled &= !InternalEdges.IsInternal(contact);
        };
        ContactEvents.Begin(World.ContactManager);
        TriggerDetector.Begin();
        Loop.AddCallback(FrameStep.StepStart, ShowSimulatedPoses);
        Loop.AddCallback(FrameStep.Physics, Step);
        Loop.AddCallback(FrameStep.ContactEvents, BreakJoints);
        Loop.AddCallback(FrameStep.ContactEvents, ContactEvents.Raise);
        Loop.AddCallback(FrameStep.StepsEnd, ShowInterpolatedPoses);
    }

    /// <summary>
    /// Reports that something on or below the object was moved, activated, deactivated, or given another layer or parent. The solver learns of it at the next
    /// <see cref="Sync()"/>.
    /// </summary>
    public static void MarkChanged(SceneObject o)
    {
        o.HasPhysics = true;
        for (SceneObject? ancestor = o.Parent; ancestor is { HasPhysics: false }; ancestor = ancestor.Parent)
            ancestor.HasPhysics = true;
        if (Changed.Count == 0 || Changed[^1] != o)
            Changed.Add(o);
    }

    /// <summary>Brings the solver up to date with the objects. Cheap if nothing has changed.</summary>
    public static void Sync()
    {
        if (Changed.Count == 0)
            return;
        for (int i = 0; i < Changed.Count; i++)
            if (!Changed[i].IsDestroyed)
                Sync(Changed[i], FindParentBody(Changed[i]));
        Changed.Clear();
        foreach (Body body in Bodies)
            body.UpdateMass();
        for (int i = 0; i < Joints.Count;)
        {
            Joint joint = Joints[i];
            joint.Sync();
            if (i < Joints.Count && Joints[i] == joint)
                i++;   // otherwise, the joint was destroyed along with a body
        }
        BroadPhase.UpdatePairs(World.ContactManager.OnBroadphaseCollision);
        foreach (SolverBody solverBody in WakeQueue)
            WakeWithContacts(solverBody);
        WakeQueue.Clear();
    }

    public static void Add(Body body)
    {
        Bodies.Add(body);
        body.SolverBody.Tag = body;
        World.Add(body.SolverBody);
    }

    public static void Remove(Body body)
    {
        Bodies.Remove(body);
        while (body.SolverBody.FixtureList.Count > 0)
            ((Collider)body.SolverBody.FixtureList[0].Tag).Detach();
        body.SolverBody.World.Remove(body.SolverBody);
        body.SolverBody.Tag = null;   // the solver's buffers keep solver bodies for a long time, and the tag would keep our body in memory
        if (body.IsDestroyed)
            foreach (Joint joint in Joints.FindAll(j => j.Connects(body)))
                joint.Destroy();
    }

    public static void Teleport(SolverBody solverBody, Pose pose)
    {
        SolverVector position = pose.Position.ToSolver();
        solverBody.SetTransformIgnoreContacts(ref position, pose.Angle);
        WakeLater(solverBody);
    }

    /// <summary>Wakes the body and everything it touches, once the solver knows what that is. Fixed bodies and triggers wouldn't wake anything by themselves.</summary>
    public static void WakeLater(SolverBody solverBody) => WakeQueue.Add(solverBody);

    public static void WakeAll()
    {
        foreach (Body body in Bodies)
            body.Wake();
    }

    /// <summary>Updates which fixtures collide, because the layer table has changed.</summary>
    public static void RefilterAll()
    {
        foreach (SolverBody solverBody in World.BodyList)
            foreach (Fixture fixture in solverBody.FixtureList)
                ((Collider)fixture.Tag).Refilter();
    }

    public static void ChooseContinuousCollision()
    {
        foreach (Body body in Bodies)
            body.ChooseContinuousCollision(_substep);
    }

    /// <summary>Returns the scale as seen on screen: negative in x if the object is mirrored, and never 0, because sizes are divided by it.</summary>
    public static Vector2 GetSignedScale(SceneObject o)
    {
        Vector2 scale = Vector2.Max(o.WorldScale, new(0.01f));
        return o.Mirrored ? scale with { X = -scale.X } : scale;
    }

    static void Step()
    {
        Sync();
        if (Bodies.Exists(static b => !b.IsAsleep))
            Advance();
        else
            TriggerDetector.Update();
        foreach (Body body in Bodies)
            if (body.Kinematic)
                ContactEvents.FindKinematicOverlaps(body);
        ApplyPoses(1);
    }

    public static void UseFineSubsteps(int steps) => _fineSteps = Math.Max(_fineSteps, steps + 1);

    /// <summary>
    /// Simulates a step. A high-speed impact makes the substeps finer until its impulse has gone through the whole figure. Otherwise, the figure's joints would
    /// be pulled apart.
    /// </summary>
    static void Advance()
    {
        // Fine substeps continue for a little longer than the impact. The solver starts each substep with the previous one's impulses,
        // scaled to the substep's length. In a longer substep, the impulses of an impact would fling the figure back up.
        _fineSteps = Bodies.Exists(ImpactPredictor.IsImminent) ? Math.Max(_fineSteps, 1 + FineStepsAfterImpact) : Math.Max(0, _fineSteps - 1);
        bool isFine = _fineSteps > 0;
        int substeps = isFine ? FineSubsteps : Substeps;
        _substep = Clock.Step / substeps;
        foreach (Body body in Bodies)
            body.BeforeStep();
        foreach (Joint joint in Joints)
            if (joint.BeforeStep())
                ActiveJoints.Add(joint);
        for (int i = 0; i < substeps; i++)
        {
            foreach (Joint joint in ActiveJoints)
                joint.BeforeSubstep(_substep);
            World.Step(_substep, ref isFine ? ref _fineIterations : ref _iterations);
            DivergenceGuard.ClearImpulses();
            foreach (Body body in Bodies)
                body.ClampSpeed();
            TriggerDetector.Update();
            foreach (Joint joint in ActiveJoints)
                joint.AfterSubstep(_substep, 1f / substeps);
        }
        ActiveJoints.Clear();
        World.ClearForces();
        foreach (Body body in Bodies)
            body.AfterStep();
        if (++_steps % FallCheckInterval == 0)
            SleepFallen();
    }

    /// <summary>Puts bodies far below all fixed ground to sleep until something moves them. Otherwise, they would fall forever, out of sight.</summary>
    static void SleepFallen()
    {
        float lowest = float.PositiveInfinity;
        foreach (SolverBody solverBody in World.BodyList)
            if (solverBody.BodyType != BodyType.Dynamic)
                foreach (Fixture fixture in solverBody.FixtureList)
                    lowest = MathF.Min(lowest, ((Collider)fixture.Tag).Bounds.Low.Y);
        if (lowest == float.PositiveInfinity)
            return;
        foreach (Body body in Bodies)
            if (body.SolverBody.Position.Y < lowest - MaxFallDepth)
                body.Sleep();
    }

    static void BreakJoints()
    {
        if (!Joints.Exists(static j => j.IsOverloaded))
            return;
        foreach (Joint joint in Joints.FindAll(static j => j.IsOverloaded))
            if (!joint.IsDestroyed)   // breaking another joint may have destroyed this one
                joint.Break();
    }

    static void ShowSimulatedPoses()
    {
        Sync();
        if (_showsInterpolatedPoses)
            ApplyPoses(1);
        _showsInterpolatedPoses = false;
    }

    static void ShowInterpolatedPoses()
    {
        Sync();
        ApplyPoses(MathF.Max(0, (float)((Clock.Now - Clock.PhysicsNow) / Clock.Step)));
        _showsInterpolatedPoses = true;
    }

    static void ApplyPoses(float fraction)
    {
        _poseUpdateId++;
        foreach (Body body in Bodies)
            body.ApplyPose(fraction, _poseUpdateId);
    }

    static void Sync(SceneObject o, Body? parentBody)
    {
        if (!o.HasPhysics)
            return;
        if (o.Get<Body>() is { IsSimulated: true } body)
        {
            body.Sync(parentBody);
            parentBody = body;
        }
        foreach (Component c in o.Components)
            if (c is Collider { IsActive: true } collider)
                collider.Sync(parentBody);
        foreach (SceneObject child in o.Children)
            Sync(child, parentBody);
    }

    static Body? FindParentBody(SceneObject o)
    {
        for (SceneObject? ancestor = o.Parent; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor.Get<Body>() is { IsSimulated: true } body)
                return body;
        return null;
    }

    static void WakeWithContacts(SolverBody solverBody)
    {
        solverBody.Awake = true;
        for (ContactEdge? edge = solverBody.ContactList; edge is not null; edge = edge.Next)
            edge.Other.Awake = true;
    }

    static void CombineSurfaces(SolverContact contact, Surface a, Surface b) =>
        (contact.Friction, contact.Restitution) = (Surface.CombineFriction(a, b), Surface.CombineBounce(a, b));

    /// <summary>Creates the solver's settings. Forces act during all substeps, so they aren't cleared automatically.</summary>
    static SolverIterations CreateIterations(int position) =>
        new() { VelocityIterations = 8, PositionIterations = position, TOIVelocityIterations = 8, TOIPositionIterations = 20, AutoClearForces = false };
}
