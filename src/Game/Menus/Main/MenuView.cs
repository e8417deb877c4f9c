namespace Mirevale.Menus.Main;

/// <summary>Shows the place where the menu's figure stands, as large as the buttons around it. In a higher window there is more sky.</summary>
public class MenuView : Component
{
    public Camera Camera;

    /// <summary>In metres, what is seen in any window.</summary>
    public Vector2 Least;

    /// <summary>The lower end of what is seen.</summary>
    public float Floor;

    protected override void OnLateFrame()
    {
        Camera.Size = Math.Max(Least.Y, Least.X / Camera.Aspect) / 2;
        Object.Position = Object.Position with { Y = Floor + Camera.Size };
    }
}
