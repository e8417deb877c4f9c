using System.Runtime.InteropServices;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Dynamics;

namespace Engine;

/// <summary>
/// Finds pairs of fixtures that may touch, and records only those that can collide. In every substep, the solver's own version would collect, sort and check
/// everything that overlaps, even the limbs of a figure.
/// </summary>
sealed class FilteredBroadPhase : IBroadPhase
{
    const int RemovedProxy = -1;

    readonly DynamicTree<FixtureProxy> _tree = new();
    readonly List<int> _moved = [];
    readonly List<long> _pairs = [];
    readonly BroadPhaseQueryCallback _addPair;
    int _movedProxy;
    Fixture _fixture = null!;

    public FilteredBroadPhase() => _addPair = AddPair;

    public int ProxyCount { get; private set; }

    public void UpdatePairs(BroadphaseDelegate callback)
    {
        Simulation.ChooseContinuousCollision();   // the bodies have moved, and continuous collision detection comes next
        foreach (int proxy in _moved)
            if (proxy != RemovedProxy)
            {
                (_movedProxy, _fixture) = (proxy, _tree.GetUserData(proxy).Fixture);
                AABB area = _tree.GetFatAABB(proxy);
                _tree.Query(_addPair, ref area);
            }
        _moved.Clear();
        _pairs.Sort();   // sort the pairs, so their order doesn't depend on which fixture moved first; if both moved, the pair is listed twice
        long previousPair = -1;
        foreach (long pair in _pairs)
            if (pair != previousPair)
                callback((int)(previousPair = pair), (int)(pair >> 32));
        _pairs.Clear();
    }

    bool AddPair(int proxy)
    {
        Fixture other = _tree.GetUserData(proxy).Fixture;
        if (other.Body != _fixture.Body && ((Collider)other.Tag).CollidesWith((Collider)_fixture.Tag))
            _pairs.Add((long)Math.Max(proxy, _movedProxy) << 32 | (uint)Math.Min(proxy, _movedProxy));
        return true;
    }

    public int AddProxy(ref AABB box)
    {
        int proxy = _tree.AddProxy(ref box);
        ProxyCount++;
        _moved.Add(proxy);
        return proxy;
    }

    public void RemoveProxy(int proxy)
    {
        CollectionsMarshal.AsSpan(_moved).Replace(proxy, RemovedProxy);
        ProxyCount--;
        _tree.RemoveProxy(proxy);
    }

    /// <summary>Updates a fixture's box. If its body has diverged, keeps the old box, because the new one would be so large that it overlaps everything.</summary>
    public void MoveProxy(int proxy, ref AABB box, SolverVector movement)
    {
        if (!DivergenceGuard.HasDiverged(movement) && _tree.MoveProxy(proxy, ref box, movement))
            _moved.Add(proxy);
    }

    public void TouchProxy(int proxy) => _moved.Add(proxy);
    public bool TestOverlap(int a, int b) => _tree.TestFatAABBOverlap(a, b);
    public void SetProxy(int proxy, ref FixtureProxy value) => _tree.SetUserData(proxy, value);
    public FixtureProxy GetProxy(int proxy) => _tree.GetUserData(proxy);
    public void GetFatAABB(int proxy, out AABB box) => _tree.GetFatAABB(proxy, out box);
    public void Query(BroadPhaseQueryCallback callback, ref AABB area) => _tree.Query(callback, ref area);
    public void RayCast(BroadPhaseRayCastCallback callback, ref RayCastInput ray) => _tree.RayCast(callback, ref ray);
    public void ShiftOrigin(SolverVector origin) => _tree.ShiftOrigin(origin);
}
