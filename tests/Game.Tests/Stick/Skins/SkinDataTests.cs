using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Stick.Skins;

public class SkinDataTests
{
    [Fact]
    public void Each_part_of_the_body_is_dressed_once()
    {
        var worn = new SkinData();
        Assert.Equal((false, SkinType.None), (worn.IsCustom, worn.GetFirstSkinType()));

        worn.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Civilian });
        worn.SetBodyPart(new() { BodyPart = BodyPartType.Head, Skin = SkinType.Civilian });
        Assert.False(worn.IsCustom);

        SkinData before = worn.Copy();
        worn.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Thief });

        Assert.True(worn.IsCustom);
        Assert.Equal("SkinData:Legs = Thief\nHead = Civilian\n", worn.ToString());
        Assert.Equal("SkinData:Legs = Civilian\nHead = Civilian\n", before.ToString());
        Assert.Equal(SkinType.None, worn.GetByPart(BodyPartType.Arms).Skin);
        Assert.Equal(2, worn.Parts.Count);
    }
}
