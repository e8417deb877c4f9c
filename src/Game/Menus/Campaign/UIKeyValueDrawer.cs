namespace Mirevale.Menus.Campaign;

public class UIKeyValueDrawer : Component
{
    public Label Key, Value;

    public void Draw(string key, string value) => (Key.Text, Value.Text) = (key, value);

    internal static SceneObject Build()
    {
        var drawer = new UIKeyValueDrawer { Key = UiKit.Line(), Value = UiKit.Number() };
        return UiKit.Entry(drawer, drawer.Key.Growing(), drawer.Value).Sized(height: 56);
    }
}
