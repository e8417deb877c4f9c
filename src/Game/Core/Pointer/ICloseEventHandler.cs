namespace Mirevale.Core.Pointer;

public interface ICloseEventHandler
{
    void CloseEvent();
}
