namespace Mirevale.Ui.Widgets;

public interface IButton
{
    void OnClickSubscribe(Action action);

    void OnClickUnsubscribe(Action action);
}
