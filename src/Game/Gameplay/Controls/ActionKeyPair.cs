namespace Mirevale.Gameplay.Controls;

public class ActionKeyPair
{
    public InputAction action;
    public Key key;
}
