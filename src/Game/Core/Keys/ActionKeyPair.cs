namespace Mirevale.Core.Keys;

public class ActionKeyPair
{
    public InputAction action;
    public Key key;
}
