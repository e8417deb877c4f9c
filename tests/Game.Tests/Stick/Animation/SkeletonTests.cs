using Mirevale.Stick.Animation;

namespace Mirevale.Tests.Stick.Animation;

public class SkeletonTests
{
    [Fact]
    public void An_outline_is_drawn_once_behind_everything()
    {
        SAController skeleton = Begin("Prefabs/Stick/Figure");
        int pictures = Sprites(skeleton).Count;
        skeleton.Outline(1.2f);
        skeleton.Outline(1.3f);
        List<SpriteVisual> sprites = Sprites(skeleton);
        Assert.Equal(2 * pictures, sprites.Count);
        Assert.Equal(pictures, sprites.Count(sprite => sprite.Object.Scale.X == 1.3f && sprite.Order == sprite.Object.Parent!.Get<SpriteVisual>()!.Order - 100));
    }

    [Fact]
    public void Without_a_figure_it_faces_where_it_is_told_to()
    {
        SAController skeleton = Begin("Prefabs/Stick/Skeleton");
        Assert.Equal(SOrientation.left, skeleton.Orientation);
        skeleton.SelfOrienation.Value = SOrientation.right;
        skeleton.SelfOrienation.Value = SOrientation.left;
        Assert.Equal((SOrientation.left, true), (skeleton.Orientation, skeleton.Object.Mirrored));
    }

    static SAController Begin(string template)
    {
        Loop.Begin();
        return Assets.Get<Template>(template)!.Create<SAController>();
    }

    static List<SpriteVisual> Sprites(SAController skeleton)
    {
        var sprites = new List<SpriteVisual>();
        skeleton.GetAllInChildren(sprites, includeInactive: true);
        return sprites;
    }
}
