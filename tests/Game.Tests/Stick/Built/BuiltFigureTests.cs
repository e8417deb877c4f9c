using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Tests.Stick.Built;

public class BuiltFigureTests
{
    const float Floor = 200;

    [Theory]
    [InlineData("Human", false, 9)]
    [InlineData("Human", true, 9)]
    [InlineData("Stilts", false, 9)]
    [InlineData("Stilts", true, 9)]
    [InlineData("Gnome", false, 6)]
    [InlineData("Gnome", true, 6)]
    public void A_described_figure_stands_and_runs_on_its_own_feet(string name, bool toLeft, float way)
    {
        using Play play = Figures.Yard();
        Scenes.Active.Add(new SceneObject("floor", at: new(0, Floor - 1), layer: "ground") { new Collider(Shape.Box(80, 2)) });
        StickController stick = Add(name);
        if (toLeft)
            stick.SetOrientationLeft();
        stick.SaController.PlayRunIdleAnimation();
        play.Wait(1);
        SceneObject hip = stick.Physics.Limbs[0].Object, head = stick.Physics.GetLimb("head")!.Object;
        Vector2 place = hip.Position;
        float height = head.Position.Y - Floor;
        Each(0.1f, 10, () => Assert.InRange(Vector2.Distance(place, hip.Position), 0, 0.2f));

        stick.SaController.PlayRunAnimation(1);
        play.Wait(1);
        float start = hip.Position.X;
        Each(0.05f, 3, () => Assert.InRange(head.Position.Y - Floor, height * 2 / 3, 2 * height));
        Assert.InRange((hip.Position.X - start) * (toLeft ? -1 : 1), way, 40);

        void Each(float step, float seconds, Action look)
        {
            for (float at = 0; at < seconds; at += step)
            {
                play.Wait(step);
                look();
            }
        }
    }

    [Theory]
    [InlineData("""{ "Id": "'leg'", "Mass": "'much'" }""", "Flaw: Limb 'leg': 'Mass' is String, no number.")]
    [InlineData("""{ "Id": "'leg'", "Parts": [{ "PartType": "'Shape'", "ShapeType": "'Star'" }] }""", "Flaw: Limb 'leg': There is no part 'Shape' with the shape 'Star'.")]
    [InlineData("""{ "Id": "'leg'", "Parent": "'hip'" }, { "Id": "'hip'" }""", "Flaw: Limb 'leg': There is no limb 'hip' before it.")]
    [InlineData("""{ "Id": "'leg'", "Parent": "hip" }""", "Flaw: Only 3 of 4 values can be read.")]
    [InlineData("""{ "Id": """, "Flaw: ")]
    [InlineData("", "Flaw: It has no limbs.")]
    public void A_mistake_in_a_description_is_told_with_file_and_limb(string limbs, string told)
    {
        Assert.Null(StickDescription.Read(new("Flaw", $$"""{ "Limbs": [{{limbs}}] }"""), out string mistake));
        Assert.StartsWith(told, mistake);
    }

    [Fact]
    public void A_description_ends_after_1001_values()
    {
        string limbs = string.Join(", ", Enumerable.Repeat("{}", 1000));
        Assert.NotNull(StickDescription.Read(new("Long", $$"""{ "Limbs": [{{limbs}}] }"""), out _));
        Assert.Null(StickDescription.Read(new("Long", $$"""{ "Limbs": [{{limbs}}, {}] }"""), out _));
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{ "PartType": "'Particle'" }""")]
    [InlineData("""{ "PartType": "'Shape'", "ShapeType": "'Polygon'", "Scale": "vec2(0, 1)" }""")]
    public void A_figure_of_which_nothing_is_seen_yet_falls_like_others(string parts)
    {
        using Play play = Figures.Yard();
        StickController stick = Add(new TextAsset("Begun", $$"""{ "PhysicsLayer": "'stickman'", "Limbs": [{ "Id": "'leg'", "Parts": [{{parts}}] }] }"""));
        SceneObject leg = stick.Physics.Limbs[0].Object;
        float start = leg.Position.Y;
        play.Wait(0.3);
        Assert.InRange(start - leg.Position.Y, 0.1f, 1);
    }

    static StickController Add(string name) => Add(Assets.Get<TextAsset>("Stick/Descriptions/" + name)!);

    static StickController Add(TextAsset description)
    {
        var stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>();
        stick.Object.Position = new(0, Floor);
        stick.CreateFromDescription(StickDescription.Read(description, out _)!);
        return stick;
    }
}
