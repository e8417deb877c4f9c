namespace Mirevale.LevelObjects.Breaking;

/// <summary>A triangular piece of a broken pane. Shatters on landing unless the impact is soft.</summary>
public class GlassShard : PoolObject, IContactListener
{
    public const string PoolPath = "Prefabs/Pool/GlassShard";
    internal const int MaxCount = 150;   // above this, the oldest shards burst, one per physics step
    const float MassPerSquareMetre = 0.2f;   // kg
    const float PassThroughTime = 0.2f;   // seconds during which shards pass through figures, because whoever broke the pane is still flying through it
    const float GlassDamageFactor = 0.1f;   // multiplier for the damage shards do to other glass
    const float MaxSpin = 10,   // rad/s
        SpeedVariation = 0.5f;   // shards fly up to this fraction faster or slower
    const float MinOutlinedLength = 0.4f;   // metres, along the longest side; smaller shards have no outline

    static readonly uint Blue = Color.Parse("#BFE9FA").Packed, Highlight = Color.Parse("#F4FBFF").Packed;
    static readonly List<GlassShard> ActiveShards = [];   // oldest first
    static readonly LayerSet FigureLayers = Layers.CreateSet("stickman", "stickman-enemy", "stickman-ignore");

    double _passThroughEndTime;
    int _maxSplinters;

    public Collider mesh_collider;
    public MeshVisual mesh_rend;
    public LineVisual Outline;   // only visible on large shards
    public Body rb;
    public float break_damage;   // impulse that shatters the shard, in N·s
    public float my_area;   // m²

    /// <summary>Returns how much damage a contact does to glass. Shards do much less than anything else.</summary>
    internal static float GetContactDamage(Contact contact) => MUtils.CollisionDamage(contact) * (contact.Other.GetInParents<GlassShard>() == null ? 1 : GlassDamageFactor);

    /// <summary>Gives the shard the shape of a piece of the pane and sends it flying.</summary>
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

    /// <summary>Leaves the object inactive until <see cref="Launch"/> gives it a shape.</summary>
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

    /// <summary>Draws the shard in pale blue, with a highlight along one side.</summary>
    void Draw(Triangle piece)
    {
        Mesh mesh = mesh_rend.Mesh;
        mesh.SetVertices([CreateVertex(piece.A, Blue), CreateVertex(piece.B, Blue), CreateVertex(piece.C, Blue), CreateVertex(piece.A, Highlight), CreateVertex(piece.B, Highlight), CreateVertex(default, Highlight)]);
        mesh.SetTriangles([0, 1, 2, 3, 4, 5]);
        Outline.Points = [piece.A, piece.B, piece.C];
        Outline.Enabled = piece.LongestSide >= MinOutlinedLength;

        static Vertex CreateVertex(Vector2 position, uint color) => new(position, color, default);
    }

    void Burst()
    {
        FX.GlassBreak(mesh_rend, my_area, _maxSplinters);
        Push();
    }

    [AtStart]
    static void ClearActiveShards() => ActiveShards.Clear();
}
