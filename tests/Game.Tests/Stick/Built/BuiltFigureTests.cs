using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Tests.Stick.Built;

public class BuiltFigureTests
{
    const float FloorHeight = 200;

    [Theory]
    [InlineData("Human", false, 9)]
    [InlineData("Human", true, 9)]
    [InlineData("Stilts", false, 9)]
    [InlineData("Stilts", true, 9)]
    [InlineData("Gnome", false, 6)]
    [InlineData("Gnome", true, 6)]
    public void Described_figures_can_stand_and_run(string name, bool toLeft, float minDistance)
    {
        using Play play = Figures.OpenSandbox();
        Scenes.Active.Add(new SceneObject("floor", position: new(0, FloorHeight - 1), layer: "ground") { new Collider(Shape.Box(80, 2)) });
        StickController stick = CreateFigure(name);
        if (toLeft)
            stick.SetOrientationLeft();
        stick.SaController.PlayRunIdleAnimation();
        play.Wait(1);
        SceneObject hip = stick.Physics.Limbs[0].Object, head = stick.Physics.GetLimb("head")!.Object;
        Vector2 initialPosition = hip.Position;
        float height = head.Position.Y - FloorHeight;
        Repeat(0.1f, 10, () => Assert.InRange(Vector2.Distance(initialPosition, hip.Position), 0, 0.2f));

        stick.SaController.PlayRunAnimation(1);
        play.Wait(1);
        float start = hip.Position.X;
        Repeat(0.05f, 3, () => Assert.InRange(head.Position.Y - FloorHeight, height * 2 / 3, 2 * height));
        Assert.InRange((hip.Position.X - start) * (toLeft ? -1 : 1), minDistance, 40);

        void Repeat(float step, float seconds, Action check)
        {
            for (float time = 0; time < seconds; time += step)
            {
                play.Wait(step);
                check();
            }
        }
    }

    [Theory]
    [InlineData("""{ "Id": "'leg'", "Mass": "'much'" }""", "Flaw: Limb 'leg': 'Mass' is String, not a number.")]
    [InlineData("""{ "Id": "'leg'", "Parts": [{ "PartType": "'Shape'", "ShapeType": "'Star'" }] }""", "Flaw: Limb 'leg': There is no part 'Shape' with the shape 'Star'.")]
    [InlineData("""{ "Id": "'leg'", "Parent": "'hip'" }, { "Id": "'hip'" }""", "Flaw: Limb 'leg': Limb 'hip' must be defined first.")]
    [InlineData("""{ "Id": "'leg'", "Parent": "hip" }""", "Flaw: Only 3 of 4 values can be read.")]
    [InlineData("""{ "Id": """, "Flaw: ")]
    [InlineData("", "Flaw: There are no limbs.")]
    public void Description_errors_name_the_file_and_the_limb(string limbs, string expectedError)
    {
        Assert.Null(StickDescription.Read(new("Flaw", $$"""{ "Limbs": [{{limbs}}] }"""), out string error));
        Assert.StartsWith(expectedError, error);
    }

    [Fact]
    public void Descriptions_are_limited_to_1001_values()
    {
        string limbs = string.Join(", ", Enumerable.Repeat("{}", 1000));
        Assert.NotNull(StickDescription.Read(new("Long", $$"""{ "Limbs": [{{limbs}}] }"""), out _));
        Assert.Null(StickDescription.Read(new("Long", $$"""{ "Limbs": [{{limbs}}, {}] }"""), out _));
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{ "PartType": "'Particle'" }""")]
    [InlineData("""{ "PartType": "'Shape'", "ShapeType": "'Polygon'", "Scale": "vec2(0, 1)" }""")]
    public void Invisible_figures_fall_like_others(string parts)
    {
        using Play play = Figures.OpenSandbox();
        StickController stick = CreateFigure(new TextAsset("Begun", $$"""{ "PhysicsLayer": "'stickman'", "Limbs": [{ "Id": "'leg'", "Parts": [{{parts}}] }] }"""));
        SceneObject leg = stick.Physics.Limbs[0].Object;
        float start = leg.Position.Y;
        play.Wait(0.3);
        Assert.InRange(start - leg.Position.Y, 0.1f, 1);
    }

    static StickController CreateFigure(string name) => CreateFigure(Assets.Get<TextAsset>("Stick/Descriptions/" + name)!);

    static StickController CreateFigure(TextAsset description)
    {
        var stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>();
        stick.Object.Position = new(0, FloorHeight);
        stick.CreateFromDescription(StickDescription.Read(description, out _)!);
        return stick;
    }
}
