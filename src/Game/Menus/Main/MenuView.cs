namespace Mirevale.Menus.Main;

/// <summary>Shows the place where the menu's figure stands, as large as the buttons around it. In a higher window there is more sky.</summary>
public class MenuView : Component
{
    public Camera Camera;

    /// <summary>What is seen in any wide window, and in any upright one.</summary>
    public Box Wide, Upright;

    protected override void OnLateFrame()
    {
        Box least = App.IsUpright ? Upright : Wide;
        Camera.Size = Math.Max(least.Size.Y, least.Size.X / Camera.Aspect) / 2;
        Object.Position = new(least.Center.X, least.Low.Y + Camera.Size);
    }
}
