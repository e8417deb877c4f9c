namespace Mirevale.Core.Keys;

public interface ICloseEventHandler
{
    void CloseEvent();
}
