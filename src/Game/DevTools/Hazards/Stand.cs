using Mirevale.LevelObjects.Buildings;

namespace Mirevale.DevTools.Hazards;

/// <summary>Displays a level object next to a sign with its name.</summary>
public class Stand : Component
{
    public Template Thing;

    /// <summary>The object's position, relative to the foot of the sign.</summary>
    public Vector2 At = new(2.4f, 0);
    public Signboard Sign;

    public string Title => Thing.Sample.Name;

    protected override void OnCreated()
    {
        Sign.Show(Title);
        Thing.Create(Object).LocalPosition = At;
    }

    [Template("DevTools/Hazards/Stand")]
    static SceneObject CreateStand()
    {
        SceneObject sign = Signboard.Build();
        var stand = new Stand { Thing = Assets.Get<Template>("Prefabs/LevelObjects/Box")!, Sign = sign.Get<Signboard>()! };
        stand.Sign.Text.FontSize = 24;
        return new("stand") { stand, sign };
    }
}
