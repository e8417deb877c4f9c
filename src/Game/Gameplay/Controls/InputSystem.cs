namespace Mirevale.Gameplay.Controls;

[NotBuilt]
public class InputSystem : Component
{
    public static InputSystem Instance;

    public void Init() => Instance = this;
}
