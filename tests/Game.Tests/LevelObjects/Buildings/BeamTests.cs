using Mirevale.LevelObjects.Buildings;

namespace Mirevale.Tests.LevelObjects.Buildings;

public class BeamTests
{
    [Fact]
    public void Colliders_match_the_picture()
    {
        using Play play = Play.Start("Test_Floor");
        Beam beam = Assets.Get<Template>("Prefabs/LevelObjects/Beam")!.Create<Beam>();
        (beam.Object.Position, beam.SpriteRend.Size, beam.MiddleWidth) = (new(0, 100), new(3, 6), 0.5f);
        play.Wait(0.1);
        Assert.All([(beam.TopCollider, 2.9f, 3f, 0.2f), (beam.MiddleCollider, 0, 0.5f, 6), (beam.BottomCollider, -2.9f, 3, 0.2f)], part =>
        {
            (Collider collider, float y, float width, float height) = part;
            Assert.Equal(100 + y, collider.Bounds.Center.Y, 0.01f);
            Assert.InRange(Vector2.Distance(new(width, height), collider.Bounds.Size), 0, 0.01f);
        });
    }
}
