using Mirevale.Data.AssetRefs;
using Mirevale.Gameplay.Tricks;

namespace Mirevale.Hud.Tricks;

/// <summary>Shows a trick's icon, name and duration or combo.</summary>
public class TrickPopup : Component
{
    public Image Icon;
    public Label Text;

    public void Draw(TrickPopupArgs args)
    {
        Icon.Sprite = MAssets.GetSprite($"UI/trick.{args.Type}");
        Text.Text = MFormat.Localize($"trick.{args.Type}") + (args.Value > 0 ? MFormat.FormatNumber($" {args.Value}s") : "") + (args.Combo > 0 ? $" x{args.Combo}" : "");
    }

    [GeneratedTextKeys("trick.")]
    static IEnumerable<string> TrickNames => Enum.GetNames<TrickType>().Skip(1);
}
