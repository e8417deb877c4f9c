namespace Mirevale.LevelObjects.Breaking;

/// <summary>A piece of a pane. It bursts where it lands, unless that was soft; then it lies there.</summary>
public class GlassShard : PoolObject, IContactListener
{
    public const string PoolPath = "Prefabs/Pool/GlassShard";

    /// <summary>Beyond so many the oldest burst, one in each step: the newest sees to it.</summary>
    internal const int Most = 150;

    /// <summary>For each square metre.</summary>
    const float Weight = 0.2f;

    /// <summary>In seconds: so long it passes through figures, who are just flying through the pane. Who is still in its way then isn't pushed aside.</summary>
    const float Fresh = 0.2f;

    /// <summary>It hits glass with so much of its strength.</summary>
    const float Softness = 0.1f;

    /// <summary>Turns a second, and the share by which each is faster or slower than the others.</summary>
    const float Tumble = 10, Spread = 0.5f;

    const float LeastOutlined = 0.4f;

    static readonly uint Blue = Color.Parse("#BFE9FA").Packed, Light = Color.Parse("#F4FBFF").Packed;

    /// <summary>Oldest first.</summary>
    static readonly List<GlassShard> Lying = [];

    static readonly LayerSet Figures = Layers.Set("stickman", "stickman-enemy", "stickman-ignore");

    double _freshUntil;
    int _mostSplinters;

    public Collider mesh_collider;
    public MeshVisual mesh_rend;

    /// <summary>Of a large one, since it can be touched.</summary>
    public LineVisual Rim;
    public Body rb;

    /// <summary>The impulse at which it bursts, in N·s.</summary>
    public float break_damage;

    /// <summary>In square metres.</summary>
    public float my_area;

    /// <summary>What glass suffers by a contact.</summary>
    internal static float BlowOf(Contact contact) => MUtils.CollisionDamage(contact) * (contact.Other.GetInParents<GlassShard>() == null ? 1 : Softness);

    /// <summary>Flies off from its place in the pane.</summary>
    internal void Leave(Triangle piece, Vector2 velocity, float strength, Color color, int mostSplinters)
    {
        _mostSplinters = mostSplinters;
        Object.Position = piece.Middle;
        Triangle own = piece - piece.Middle;
        Draw(own);
        mesh_rend.Color = color;
        mesh_collider.Shape = Shape.Solid([own.A, own.B, own.C]);
        my_area = piece.Area;
        break_damage = my_area * strength;
        rb.Mass = my_area * Weight;
        Object.Active = true;
        rb.Velocity = velocity * MRandom.Range(1 - Spread, 1 + Spread);
        rb.Spin = MRandom.Range(-Tumble, Tumble);
    }

    public void ContactBegan(Contact contact)
    {
        if (Object.Active && BlowOf(contact) > break_damage)
            Burst();
    }

    /// <summary>It isn't there until it has its shape.</summary>
    public override void OnPop()
    {
        (rb.ExtraLayers, _freshUntil) = (LayerSet.None, Clock.Now + Fresh);
        Lying.Add(this);
    }

    public override void OnPush()
    {
        Lying.Remove(this);
        base.OnPush();
    }

    protected override void OnFixedStep()
    {
        if (Lying.Count > Most && Lying[^1] == this)
            Lying[0].Burst();
        if (rb.ExtraLayers == LayerSet.None && Clock.Now >= _freshUntil && mesh_collider.Bounds is var place && Physics.OverlapBox(place.Center, place.Size, 0, Figures, [null!]) == 0)
            rb.ExtraLayers = Figures;
    }

    /// <summary>Pale blue, with light on one side.</summary>
    void Draw(Triangle piece)
    {
        Mesh mesh = mesh_rend.Mesh;
        mesh.SetVertices([Corner(piece.A, Blue), Corner(piece.B, Blue), Corner(piece.C, Blue), Corner(piece.A, Light), Corner(piece.B, Light), Corner(default, Light)]);
        mesh.SetTriangles([0, 1, 2, 3, 4, 5]);
        Rim.Points = [piece.A, piece.B, piece.C];
        Rim.Enabled = piece.Longest >= LeastOutlined;

        static Vertex Corner(Vector2 at, uint color) => new(at, color, default);
    }

    void Burst()
    {
        FX.GlassBreak(mesh_rend, my_area, _mostSplinters);
        Push();
    }

    [AtStart]
    static void Forget() => Lying.Clear();
}
