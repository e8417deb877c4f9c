namespace Mirevale.Stick.Behaviour.Speech;

public class SO_EventMappings : DataAsset
{
    public List<EventMapping> Mappings = [];
}
