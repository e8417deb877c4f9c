namespace Mirevale.Menus.Main;

/// <summary>Shows the place where the menu's figure stands, as large as the buttons around it, or smaller if the figure would tower above them. In a higher window there is more sky.</summary>
public class MenuCamera : Component
{
    public Camera Camera;

    /// <summary>What is seen in any wide window, and in any upright one.</summary>
    public Box LandscapeBounds, PortraitBounds;

    protected override void OnLateFrame()
    {
        Box bounds = App.IsPortrait ? PortraitBounds : LandscapeBounds;
        float scale = MainMenuCanvas.inst?.Figure.HeightRatio ?? 1;   // around its feet, so that the boxes beside it stand on the turf as before
        Camera.Size = scale * Math.Max(bounds.Size.Y, bounds.Size.X / Camera.Aspect) / 2;
        Object.Position = new(scale * bounds.Center.X, scale * bounds.Low.Y + Camera.Size);
    }
}
