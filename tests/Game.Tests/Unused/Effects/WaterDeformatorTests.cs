using Mirevale.Unused.Effects;

namespace Mirevale.Tests.Unused.Effects;

public class WaterDeformatorTests
{
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void Splashes_swing_and_then_restore_the_surface(int framesPerSecond)
    {
        Loop.Begin();
        Vertex[] surface = [.. Enumerable.Range(0, 20).Select(static i => new Vertex(new(i * 0.5f, 2), Color.White.Packed, default))];
        var water = new MeshVisual();
        water.Mesh.SetVertices(surface);
        var deformator = new WaterDeformator2D();
        Scenes.Active.Add(new("water", position: new(10, 0)) { water, deformator });
        float[] GetHeightsAfter(double seconds)
        {
            for (int i = 0; i < seconds * framesPerSecond; i++)
                Loop.Frame(1.0 / framesPerSecond);
            return [.. water.Mesh.Vertices.ToArray().Select(static vertex => vertex.Position.Y)];
        }

        deformator.NearestVertexTo(new(12.1f, 2.2f));
        deformator.NearestVertexTo(new(12, 9));
        float[] dented = GetHeightsAfter(0.01);
        Assert.InRange(dented[4], 1, 1.15f);
        Assert.All(dented[..2].Concat(dented[7..]), static height => Assert.Equal(2, height));

        Assert.InRange(GetHeightsAfter(0.24)[4], 2.5f, 2.9f);
        deformator.NearestVertexTo(new(19.5f, 2));   // the last vertex
        Assert.All(GetHeightsAfter(1.3), static height => Assert.Equal(2, height));
    }
}
