namespace Mirevale.Menus.Main;

/// <summary>Shows the place where the menu's figure stands, as large as the buttons around it, or smaller if the figure would tower above them. In a higher window there is more sky.</summary>
public class MenuView : Component
{
    public Camera Camera;

    /// <summary>What is seen in any wide window, and in any upright one.</summary>
    public Box Wide, Upright;

    protected override void OnLateFrame()
    {
        Box least = App.IsPortrait ? Upright : Wide;
        float more = MainMenuCanvas.inst?.Figure.Tallness ?? 1;   // around its feet, so that the boxes beside it stand on the turf as before
        Camera.Size = more * Math.Max(least.Size.Y, least.Size.X / Camera.Aspect) / 2;
        Object.Position = new(more * least.Center.X, more * least.Low.Y + Camera.Size);
    }
}
