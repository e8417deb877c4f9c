using Korvo.Audio;
using Mirevale.Gameplay.Roles;
using Mirevale.Ui.Audio;

namespace Mirevale.LevelObjects.Items;

/// <summary>Something that the player collects: by a touch, or it flies to him by itself. It is hidden until the level begins.</summary>
public abstract class MapItem : Component, ITriggerListener
{
    public MapItemTag Tag;

    /// <summary>The level remembers it by this name, and shows it only until it is collected. Without one it is there in each play.</summary>
    public string Guid = "";

    /// <summary>Flies to the player by itself, and can't be touched.</summary>
    public bool AutoCollect = true;

    /// <summary>Until it flies, in game seconds.</summary>
    public float AutoCollectDelay = 2;
    public AudioInfoSO? CollectAudioInfo;

    /// <summary>Comes and goes without one all at once.</summary>
    public MapItemAnimator? Animator;

    /// <summary>Told when it is the player's.</summary>
    public Action<MapItem>? OnCollectEvent;

    bool _isCollected;

    public void Spawn()
    {
        Object.Active = true;
        _isCollected = false;
        if (Animator != null)
            Animator.Show(OnShow);
        else
            OnShow();
    }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (!_isCollected && !AutoCollect && other.Above<SPlayer>() != null)
            Collect();
    }

    /// <summary>Without an animator it is there at once.</summary>
    public void TryMoveToPlayer()
    {
        if (Animator != null)
            Animator.MoveTo(SPlayer.instance.controller.physicsController.GetRootT(), Collect);
        else
            Collect();
    }

    public void Collect()
    {
        _isCollected = true;
        OnCollect();
        OnCollectEvent?.Invoke(this);
        if (CollectAudioInfo != null)
            AudioManager.Instance.PlayAt(CollectAudioInfo, Object.Position);
        if (Animator != null)
            Animator.Hide(OnHide);
        else
            OnHide();
    }

    /// <summary>Gives the player what it holds.</summary>
    protected abstract void OnCollect();

    protected override void OnCreated() => Object.Active = false;

    void OnShow()
    {
        if (AutoCollect)
            this.Wait(TryMoveToPlayer, AutoCollectDelay);
    }

    void OnHide() => Object.Active = false;
}
