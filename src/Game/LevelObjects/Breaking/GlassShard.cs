namespace Mirevale.LevelObjects.Breaking;

/// <summary>A piece of a pane. It bursts where it lands, unless that was soft; then it lies there.</summary>
public class GlassShard : PoolObject, IContactListener
{
    public const string PoolPath = "Prefabs/Pool/GlassShard";

    /// <summary>Beyond so many the oldest burst, one in each step: the newest sees to it.</summary>
    internal const int MaxCount = 150;

    /// <summary>For each square metre.</summary>
    const float MassPerSquareMetre = 0.2f;

    /// <summary>In seconds: so long it passes through figures, who are just flying through the pane. Who is still in its way then isn't pushed aside.</summary>
    const float PassThroughTime = 0.2f;

    /// <summary>It hits glass with so much of its strength.</summary>
    const float GlassDamageFactor = 0.1f;

    /// <summary>Turns a second, and the share by which each is faster or slower than the others.</summary>
    const float MaxSpin = 10, SpeedVariation = 0.5f;

    const float MinOutlinedLength = 0.4f;

    static readonly uint Blue = Color.Parse("#BFE9FA").Packed, Highlight = Color.Parse("#F4FBFF").Packed;

    /// <summary>Oldest first.</summary>
    static readonly List<GlassShard> ActiveShards = [];

    static readonly LayerSet FigureLayers = Layers.Set("stickman", "stickman-enemy", "stickman-ignore");

    double _passThroughEndTime;
    int _maxSplinters;

    public Collider mesh_collider;
    public MeshVisual mesh_rend;

    /// <summary>Of a large one, since it can be touched.</summary>
    public LineVisual Outline;
    public Body rb;

    /// <summary>The impulse at which it bursts, in N·s.</summary>
    public float break_damage;

    /// <summary>In square metres.</summary>
    public float my_area;

    /// <summary>What glass suffers by a contact.</summary>
    internal static float GetContactDamage(Contact contact) => MUtils.CollisionDamage(contact) * (contact.Other.GetInParents<GlassShard>() == null ? 1 : GlassDamageFactor);

    /// <summary>Flies off from its place in the pane.</summary>
    internal void Launch(Triangle piece, Vector2 velocity, float strength, Color color, int maxSplinters)
    {
        _maxSplinters = maxSplinters;
        Object.Position = piece.Centroid;
        Triangle localPiece = piece - piece.Centroid;
        Draw(localPiece);
        mesh_rend.Color = color;
        mesh_collider.Shape = Shape.Solid([localPiece.A, localPiece.B, localPiece.C]);
        my_area = piece.Area;
        break_damage = my_area * strength;
        rb.Mass = my_area * MassPerSquareMetre;
        Object.Active = true;
        rb.Velocity = velocity * MRandom.Range(1 - SpeedVariation, 1 + SpeedVariation);
        rb.Spin = MRandom.Range(-MaxSpin, MaxSpin);
    }

    public void ContactBegan(Contact contact)
    {
        if (Object.Active && GetContactDamage(contact) > break_damage)
            Burst();
    }

    /// <summary>It isn't there until it has its shape.</summary>
    public override void OnPop()
    {
        (rb.ExtraLayers, _passThroughEndTime) = (LayerSet.None, Clock.Now + PassThroughTime);
        ActiveShards.Add(this);
    }

    public override void OnPush()
    {
        ActiveShards.Remove(this);
        base.OnPush();
    }

    protected override void OnFixedStep()
    {
        if (ActiveShards.Count > MaxCount && ActiveShards[^1] == this)
            ActiveShards[0].Burst();
        if (rb.ExtraLayers == LayerSet.None && Clock.Now >= _passThroughEndTime && mesh_collider.Bounds is var bounds && Physics.OverlapBox(bounds.Center, bounds.Size, 0, FigureLayers, [null!]) == 0)
            rb.ExtraLayers = FigureLayers;
    }

    /// <summary>Pale blue, with light on one side.</summary>
    void Draw(Triangle piece)
    {
        Mesh mesh = mesh_rend.Mesh;
        mesh.SetVertices([Corner(piece.A, Blue), Corner(piece.B, Blue), Corner(piece.C, Blue), Corner(piece.A, Highlight), Corner(piece.B, Highlight), Corner(default, Highlight)]);
        mesh.SetTriangles([0, 1, 2, 3, 4, 5]);
        Outline.Points = [piece.A, piece.B, piece.C];
        Outline.Enabled = piece.LongestSide >= MinOutlinedLength;

        static Vertex Corner(Vector2 at, uint color) => new(at, color, default);
    }

    void Burst()
    {
        FX.GlassBreak(mesh_rend, my_area, _maxSplinters);
        Push();
    }

    [AtStart]
    static void ClearActiveShards() => ActiveShards.Clear();
}
