using Mirevale.Data.Content;

namespace Mirevale.Gameplay.PlayModes;

/// <summary>A tab in the list of play modes.</summary>
public class PlayModeGroupInfo : DataAsset
{
    public PlayModeType Type;
    public int Order;
    public Template TabTemplate;
    public Template GroupTemplate;
    public bool Enabled = true;
    public Color GroupColor;

    /// <summary>The modes in this group, in display order.</summary>
    public List<PlayModeInfo> PlayModes { get; private set; } = [];

    public string Id => $"PlayMode.Group.{Type}";

    [GeneratedTextKeys("")]
    static IEnumerable<string> Ids => Assets.All<PlayModeGroupInfo>("Content/PlayModes/_Groups").Select(static group => group.Id);

    public void LinkContent(ContentManager contentManager) => PlayModes = [.. contentManager.PlayModeInfos.Where(mode => mode.Type == Type).OrderBy(mode => mode.Order)];
}
