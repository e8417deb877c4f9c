namespace Mirevale.LevelObjects.Terrain;

/// <summary>What the ground of a world is made of.</summary>
public record TerrainTextures(Texture Earth, Texture Turf, Sprite TurfEnd)
{
    /// <summary>The earth repeats after so many metres each way.</summary>
    public const float EarthLength = 4;

    /// <param name="sheet">Of drawings, such as "Worlds/terrain-default".</param>
    public static TerrainTextures Load(string sheet)
    {
        Texture earth = Assets.Get<Texture>(sheet + "#earth")!, turf = Assets.Get<Texture>(sheet + "#top")!;
        earth.Repeats = turf.Repeats = true;
        return new(earth, turf, Assets.Get<Sprite>(sheet + "#end")!);
    }

    /// <param name="transform">Takes the points of the runs to where the meshes have them.</param>
    internal void BuildTurf(List<TurfRun> runs, Func<Vector2, Vector2> transform, MeshVisual turf, MeshVisual ends)
    {
        (turf.Texture, ends.Texture) = (Turf, TurfEnd.Texture);
        var (bands, endBands) = (new MeshBandBuilder(transform), new MeshBandBuilder(transform));
        foreach (TurfRun run in runs)
            run.BuildMesh(bands, endBands, TurfEnd.Area);
        bands.Fill(turf.Mesh);
        endBands.Fill(ends.Mesh);
    }
}
