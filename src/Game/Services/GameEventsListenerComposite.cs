namespace Mirevale.Services;

[NotBuilt]
public class GameEventsListenerComposite : IGameEventsListener;
