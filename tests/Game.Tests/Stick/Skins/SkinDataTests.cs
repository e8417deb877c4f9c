using Mirevale.Stick.Skins;

namespace Mirevale.Tests.Stick.Skins;

public class SkinDataTests
{
    [Fact]
    public void Each_body_part_has_only_one_skin()
    {
        var data = new SkinData();
        Assert.Equal((false, SkinType.None), (data.IsCustom, data.GetFirstSkinType()));

        data.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Civilian });
        data.SetBodyPart(new() { BodyPart = BodyPartType.Head, Skin = SkinType.Civilian });
        Assert.False(data.IsCustom);

        SkinData copy = data.Copy();
        data.SetBodyPart(new() { BodyPart = BodyPartType.Legs, Skin = SkinType.Thief });

        Assert.True(data.IsCustom);
        Assert.Equal("SkinData:Legs = Thief\nHead = Civilian\n", data.ToString());
        Assert.Equal("SkinData:Legs = Civilian\nHead = Civilian\n", copy.ToString());
        Assert.Equal(SkinType.None, data.GetByPart(BodyPartType.Arms).Skin);
        Assert.Equal(2, data.Parts.Count);
    }
}
