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
        public int RingCount;
        public void Ring() => RingCount++;
    }

    [Template("Tests/Lamp")]
    static SceneObject CreateLamp()
    {
        var bulb = new SceneObject("bulb");
        var lamp = new Lamp { Bulb = bulb };
        lamp.Lit.Add(lamp.Ring);
        return new("Lamp") { lamp, bulb };
    }

    [Fact]
    public void Copying_values_keeps_references_to_own_parts()
    {
        MarkedMember.IncludeAssembly(typeof(TemplateTests).Assembly);
        Loop.Begin();
        Template template = Assets.Get<Template>("Tests/Lamp")!;
        Lamp first = template.Create<Lamp>(), other = template.Create<Lamp>();
        (first.Level, first.Next, first.Points) = (7, other, [Vector2.One]);
        first.Lit.Add(other.Ring);
        Lamp copy = first.Object.Template!.Create<Lamp>();
        copy.CopyValuesFrom(first);
        Assert.Equal((7, other, copy.Object), (copy.Level, copy.Next, copy.Bulb!.Parent));
        Assert.Equal(first.Points, copy.Points);
        Assert.NotSame(first.Points, copy.Points);
        copy.Lit.Invoke();
        Assert.Equal((0, 1, 1), (first.RingCount, other.RingCount, copy.RingCount));
        Assert.Equal((1, null), (template.Sample.Get<Lamp>()!.Level, template.Sample.Scene));
    }
}
