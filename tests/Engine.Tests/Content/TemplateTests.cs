using System.Numerics;

namespace Engine.Tests.Content;

public class TemplateTests
{
    class Lamp : Component
    {
        public float Level = 1;
        public SceneObject? Bulb;
        public Lamp? Next;
        public List<Vector2> Points = [];
        public SceneEvent Lit = new();
        public int Rings;
        public void Ring() => Rings++;
    }

    [Template("Tests/Lamp")]
    static SceneObject MakeLamp()
    {
        var bulb = new SceneObject("bulb");
        var lamp = new Lamp { Bulb = bulb };
        lamp.Lit.Add(lamp.Ring);
        return new("Lamp") { lamp, bulb };
    }

    [Fact]
    public void A_twin_takes_values_but_keeps_its_own_parts()
    {
        MarkedMember.IncludeAssembly(typeof(TemplateTests).Assembly);
        Loop.Begin();
        Template template = Assets.Get<Template>("Tests/Lamp")!;
        Lamp first = template.Create<Lamp>(), other = template.Create<Lamp>();
        (first.Level, first.Next, first.Points) = (7, other, [Vector2.One]);
        first.Lit.Add(other.Ring);
        Lamp twin = first.Object.Template!.Create<Lamp>();
        twin.CopyValuesFrom(first);
        Assert.Equal((7, other, twin.Object), (twin.Level, twin.Next, twin.Bulb!.Parent));
        Assert.Equal(first.Points, twin.Points);
        Assert.NotSame(first.Points, twin.Points);
        twin.Lit.Invoke();
        Assert.Equal((0, 1, 1), (first.Rings, other.Rings, twin.Rings));
        Assert.Equal((1, null), (template.Sample.Get<Lamp>()!.Level, template.Sample.Scene));
    }
}
