namespace Mirevale.Editor.Tools;

public enum SelectionHandleType
{
    None = 0,
    Scale = 1,
    Rotate = 2,
}
