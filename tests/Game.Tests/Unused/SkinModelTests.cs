using Mirevale.Stick.Built.Parts;
using Mirevale.Unused;

namespace Mirevale.Tests.Unused;

public class SkinModelTests
{
    [Fact]
    public void Saved_skins_can_be_loaded_again()
    {
        var skin = new SkinModel
        {
            Limbs =
            [
                new() { LimbId = "head", Parts = [new SkinShape_Capsule { Layer = -3, Position = new(0.5f, 1), Rotation = 30, Scale = new(2, 1), Color = Color.Parse("#E8364F80"), Length = 2 }, new SkinParticle()] },
                new() { LimbId = "spine0" },
            ],
        };
        TagCompound stored = new(), again = new();
        skin.Write(stored);
        var read = new SkinModel();
        read.Read(stored);
        read.Write(again);
        Assert.Equal(TagCompound.PrettyPrint(stored), TagCompound.PrettyPrint(again));
        Assert.Equal([typeof(SkinShape_Capsule), typeof(SkinParticle)], read.Limbs[0].Parts.Select(part => part.GetType()));
        Assert.Equal((-3, 2f, Color.Parse("#E8364F80")), read.Limbs[0].Parts[0] is SkinShape_Capsule capsule ? (capsule.Layer, capsule.Length, capsule.Color) : default);
    }
}
