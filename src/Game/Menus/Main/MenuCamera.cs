namespace Mirevale.Menus.Main;

/// <summary>The main menu's camera. Keeps the figure in proportion to the buttons around it, and zooms out for tall outfits.</summary>
public class MenuCamera : Component
{
    public Camera Camera;
    public Box LandscapeBounds, PortraitBounds;   // the area that's always visible, depending on the window's orientation

    protected override void OnLateFrame()
    {
        Box bounds = App.IsPortrait ? PortraitBounds : LandscapeBounds;
        float scale = MainMenuCanvas.inst?.Figure.HeightRatio ?? 1;   // scales around the feet, so the lootboxes stay on the grass
        Camera.Size = scale * Math.Max(bounds.Size.Y, bounds.Size.X / Camera.Aspect) / 2;
        Object.Position = new(scale * bounds.Center.X, scale * bounds.Low.Y + Camera.Size);
    }
}
