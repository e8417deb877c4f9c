using Korvo.Audio;
using Mirevale.Data.AssetRefs;
using Mirevale.Economy.Store.Sections;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Ui.Screens;

/// <summary>Provides the sounds and the canvas shared by all screens.</summary>
public class UIMisc : Component
{
    public static UIMisc Instance;

    public AudioInfoSO ClickAudioInfo = AudioInfoSO.Get("Click");
    public AudioInfoSO SwooshAudioInfo = AudioInfoSO.Get("Swoosh");
    public AudioInfoSO PurchaseAudioInfo = AudioInfoSO.Get("Purchase");
    public AudioInfoSO ErrorAudioInfo = AudioInfoSO.Get("Error");
    public AudioInfoSO SuccessAudioInfo = AudioInfoSO.Get("Success");
    public AudioInfoSO SwitchAudioInfo = AudioInfoSO.Get("Switch");
    public AudioInfoSO DeleteAudio = AudioInfoSO.Get("Delete");
    public AudioInfoSO SlowmoInAudioInfo = AudioInfoSO.Get("SlowmoIn");
    public AudioInfoSO SlowmoOutAudioInfo = AudioInfoSO.Get("SlowmoOut");
    public List<KeyValue<EEquipType, AudioInfoSO>> EquipAudioInfos =
    [
        new(EEquipType.Weapon, AudioInfoSO.Get("EquipWeapon")),
        new(EEquipType.Skin, AudioInfoSO.Get("EquipSkin")),
        new(EEquipType.Stunt, AudioInfoSO.Get("EquipStunt")),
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

    /// <summary>Tells the player how much they are missing and opens the part of the store where they can earn coins.</summary>
    public void OnNotEnoughCurrency(Currency price, Currency lacking)
    {
        PlayErrorSound();
        UINotificationManager.inst.Create(MFormat.Localize("YouNeedMoreCurrency", MFormat.CurrencyStr(lacking)), MAssets.Colors.TextNotificationRed, $"{lacking.Type}");
        Game.Inst.TryOpenStore(new() { SectionToOpen = StoreSectionType.EarnCoins }).Forget();
    }

    static void Play(AudioInfoSO info) => AudioManager.Instance.Play2D(info);
}
