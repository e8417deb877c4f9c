using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Main;

/// <summary>The player's figure, which stands in the menu and breathes.</summary>
public class MenuFigure : Component
{
    public SController Controller;

    public void Init()
    {
        Controller.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = SOrientation.right, kinematic = true });
        Controller.SetState(SCState.animation);
        Controller.animationController.PlayStunt("menu_idle");
    }

    public void Dress(SkinData skin) => Controller.equipmentHolder.EquipSkinOnAnimation(skin);
}
