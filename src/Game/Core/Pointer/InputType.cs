namespace Mirevale.Core.Pointer;

public enum InputType
{
    KeyboardMouse = 0,
    Touch = 1,
}
