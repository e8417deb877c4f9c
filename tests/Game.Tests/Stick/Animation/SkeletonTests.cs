using Mirevale.Stick.Animation;

namespace Mirevale.Tests.Stick.Animation;

public class SkeletonTests
{
    [Fact]
    public void New_outline_replaces_the_previous_one()
    {
        SAController skeleton = CreateSkeleton("Prefabs/Stick/Figure");
        int spriteCount = GetSprites(skeleton).Count;
        skeleton.Outline(1.2f);
        skeleton.Outline(1.3f);
        List<SpriteVisual> sprites = GetSprites(skeleton);
        Assert.Equal(2 * spriteCount, sprites.Count);
        Assert.Equal(spriteCount, sprites.Count(sprite => sprite.Object.Scale.X == 1.3f && sprite.Order == sprite.Object.Parent!.Get<SpriteVisual>()!.Order - 100));
    }

    [Fact]
    public void Skeleton_without_a_figure_has_its_own_orientation()
    {
        SAController skeleton = CreateSkeleton("Prefabs/Stick/Skeleton");
        Assert.Equal(SOrientation.left, skeleton.Orientation);
        skeleton.SelfOrienation.Value = SOrientation.right;
        skeleton.SelfOrienation.Value = SOrientation.left;
        Assert.Equal((SOrientation.left, true), (skeleton.Orientation, skeleton.Object.Mirrored));
    }

    static SAController CreateSkeleton(string template)
    {
        Loop.Begin();
        return Assets.Get<Template>(template)!.Create<SAController>();
    }

    static List<SpriteVisual> GetSprites(SAController skeleton)
    {
        var sprites = new List<SpriteVisual>();
        skeleton.GetAllInChildren(sprites, includeInactive: true);
        return sprites;
    }
}
