using Korvo.Audio;

namespace Mirevale.Ui.Screens.Selection;

/// <summary>An option that plays its sound when the player selects it.</summary>
public class AudioInfoOptionButton : SelectionOptionButton
{
    const double InitialSilenceDuration = 0.1;   // seconds, real time; keeps the initial selection silent

    public Label NameText;
    public SceneObject SelectedGroup;

    double _drawTime;
    SoundHandle? _preview;

    public override Type OptionType => typeof(AudioInfoSO);

    public override void Select(bool select)
    {
        SelectedGroup.Active = select;
        _preview?.Stop();
        _preview = select && Clock.RealNow >= _drawTime + InitialSilenceDuration ? AudioManager.Instance.Play2D((AudioInfoSO)Option) : null;
    }

    protected override void OnDraw()
    {
        NameText.Text = MFormat.Localize(((AudioInfoSO)Option).LKey);
        _drawTime = Clock.RealNow;
    }

    protected override void OnDestroyed() => _preview?.Stop();

    [Template(SelectionScreen.ButtonsFolder + "/Sound")]
    static SceneObject Template()
    {
        var option = new AudioInfoOptionButton();
        option.GridLayoutArgs.Aspect = 0.3f;
        option.Button = UiKit.CardButton(option, option.SelectedGroup = UiKit.SelectionHighlight(), option.NameText = UiKit.Line().Centered());
        return option.Object;
    }
}
