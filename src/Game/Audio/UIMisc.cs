using Korvo.Audio;
using Mirevale.Data.Look;
using Mirevale.Economy.Store;

namespace Mirevale.Audio;

/// <summary>What all screens share: their sounds and their canvas.</summary>
public class UIMisc : Component
{
    public static UIMisc Instance;

    public AudioInfoSO ClickAudioInfo = Load("Click");
    public AudioInfoSO SwooshAudioInfo = Load("Swoosh");
    public AudioInfoSO PurchaseAudioInfo = Load("Purchase");
    public AudioInfoSO ErrorAudioInfo = Load("Error");
    public AudioInfoSO SuccessAudioInfo = Load("Success");
    public AudioInfoSO SwitchAudioInfo = Load("Switch");
    public AudioInfoSO DeleteAudio = Load("Delete");
    public AudioInfoSO SlowmoInAudioInfo = Load("SlowmoIn");
    public AudioInfoSO SlowmoOutAudioInfo = Load("SlowmoOut");
    public List<KeyValue<EEquipType, AudioInfoSO>> EquipAudioInfos =
    [
        new(EEquipType.Weapon, Load("EquipWeapon")),
        new(EEquipType.Skin, Load("EquipSkin")),
        new(EEquipType.Stunt, Load("EquipStunt")),
    ];

    public Canvas DefaultCanvas => ScreenManager.inst.Canvas;

    public void Init() => Instance = this;

    public void PlayClickSound() => Play(ClickAudioInfo);

    public void PlaySwooshSound() => Play(SwooshAudioInfo);

    public void PlayPurchaseSound() => Play(PurchaseAudioInfo);

    public void PlayErrorSound() => Play(ErrorAudioInfo);

    public void PlaySuccessSound() => Play(SuccessAudioInfo);

    public void PlaySwitchSound() => Play(SwitchAudioInfo);

    public void PlayDeleteSound() => Play(DeleteAudio);

    public void PlaySlowmoSound(bool inSound) => Play(inSound ? SlowmoInAudioInfo : SlowmoOutAudioInfo);

    public void PlayEquipSound(EEquipType type)
    {
        if (type != EEquipType.None)
            Play(EquipAudioInfos.Find(equip => equip.key == type)!.value);
    }

    /// <summary>Says what is missing, and leads to where coins are earned.</summary>
    public void OnNotEnoughCurrency(Currency price, Currency lacking)
    {
        PlayErrorSound();
        UINotificationManager.inst.Create(MFormat.Localize("YouNeedMoreCurrency", MFormat.CurrencyStr(lacking)), MAssets.Colors.TextNotificationRed, $"{lacking.Type}");
        Game.Inst.TryOpenStore(new() { SectionToOpen = StoreSectionType.EarnCoins }).Forget();
    }

    static void Play(AudioInfoSO info) => AudioManager.Instance.Play2D(info);

    static AudioInfoSO Load(string name) => Assets.Get<AudioInfoSO>("Audio/Infos/" + name)!;
}
