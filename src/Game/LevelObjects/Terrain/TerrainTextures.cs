namespace Mirevale.LevelObjects.Terrain;

/// <summary>The textures of a world's ground.</summary>
public record TerrainTextures(Texture Earth, Texture Turf, Sprite TurfEnd)
{
    public const float EarthLength = 4;   // metres before the texture repeats, in both directions

    /// <param name="sheet">The sprite sheet, e.g. "Worlds/terrain-default".</param>
    public static TerrainTextures Load(string sheet)
    {
        Texture earth = Assets.Get<Texture>(sheet + "#earth")!, turf = Assets.Get<Texture>(sheet + "#top")!;
        earth.Repeats = turf.Repeats = true;
        return new(earth, turf, Assets.Get<Sprite>(sheet + "#end")!);
    }

    /// <param name="transform">Converts points of the runs to the meshes' local space.</param>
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
