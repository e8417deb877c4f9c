namespace Mirevale.Ui.Widgets.Buttons;

public interface IButton
{
    void OnClickSubscribe(Action action);

    void OnClickUnsubscribe(Action action);
}
