using Mirevale.Stick.Damage;

namespace Mirevale.Stick.Core;

/// <summary>Forwards calls to the components that handle them.</summary>
public partial class SController
{
    public Life life;
    public DamageReceiver damageReceiver;
    public StatusEffects statusEffects;
    public Mutations mutations;
    public FigureMovement movement;
    public AimController aim;
    public CheerController cheerController;
    public FigureSounds sounds;

    public float health { get => life.health; set => life.health = value; }
    public float healthPercent => life.healthPercent;
    public float maxHealth => life.maxHealth;
    public SCondition condition => life.condition;
    public JointsParamsState currentParamsState => life.currentParamsState;
    public event Action<float, float>? OnHealthChangedEvent { add => life.OnHealthChangedEvent += value; remove => life.OnHealthChangedEvent -= value; }
    public event Action<HealthInfo, HealthInfo>? OnHealthInfoChangedEvent { add => life.OnHealthInfoChangedEvent += value; remove => life.OnHealthInfoChangedEvent -= value; }
    public event Action? OnDieEvent { add => life.OnDieEvent += value; remove => life.OnDieEvent -= value; }
    public void SetMaxHealth(float value) => life.SetMaxHealth(value);
    public void SubscribeToHealthChanged(Action<HealthInfo, HealthInfo> callback, bool callOnSubscribe) => life.SubscribeToHealthChanged(callback, callOnSubscribe);
    public void AddHealth(float amount, AddHealthArgs? args = null) => life.AddHealth(amount, args);
    public void Die() => life.Die();
    public void Revive() => life.Revive();

    public DamageBehaviourSettings dbs { get => damageReceiver.dbs; set => damageReceiver.dbs = value; }
    public event Action<LimbCollisionInfo, float>? OnLimbCollisionEvent { add => damageReceiver.OnLimbCollisionEvent += value; remove => damageReceiver.OnLimbCollisionEvent -= value; }
    public event Action<SPhysicsLimb, DamageArgs, float>? OnLimbDamageEvent { add => damageReceiver.OnLimbDamageEvent += value; remove => damageReceiver.OnLimbDamageEvent -= value; }
    public void TakeDamageScreenEffect(float damage) => damageReceiver.TakeDamageScreenEffect(damage);

    public bool isStunned => statusEffects.isStunned;
    public bool isImmobilized { get => statusEffects.isImmobilized; set => statusEffects.isImmobilized = value; }
    public void SetBurning(float duration) => statusEffects.SetBurning(duration);
    public void StopBurning() => statusEffects.StopBurning();
    public void SetPoisoning(float duration) => statusEffects.SetPoisoning(duration);
    public void StopPoisoning() => statusEffects.StopPoisoning();

    public bool AppliedMutations => mutations.AppliedMutations;
    public void ApplyMutations() => mutations.ApplyMutations();

    public int torqueInput => movement.torqueInput;
    public event Action<string>? OnStuntPlayed { add => movement.OnStuntPlayed += value; remove => movement.OnStuntPlayed -= value; }
    public void SetTorqueInput(int direction) => movement.SetTorqueInput(direction);
    public void ApplyTorque(int direction) => movement.ApplyTorque(direction);
    public void PerformJump(JumpArgs args) => movement.PerformJump(args);
    public void PerformJumpCallback() => movement.PerformJumpCallback();
    public void PerformRunJump(RunJumpArgs args) => movement.PerformRunJump(args);
    public void PerformLadderJump(JumpArgs args) => movement.PerformLadderJump(args);
    public void LadderForcedDrop(Vector2 ladderVelocity) => movement.LadderForcedDrop(ladderVelocity);
    public void LadderClimbInput(float input) => movement.LadderClimbInput(input);
    public void CopyToVehicle(SController rig) => movement.CopyToVehicle(rig);
    public void CopyToRigAndRagdoll(SController rig) => movement.CopyToRigAndRagdoll(rig);
    public void PlayStunt(string name, float transitionTime) => movement.PlayStunt(name, transitionTime);
    public void PlayStuntHard(string name) => movement.PlayStuntHard(name);
    public void OnEnterStage() => movement.OnEnterStage();
    public void OnExitStage() => movement.OnExitStage();

    public void EnterShootMode() => aim.EnterShootMode();
    public void ExitShootMode() => aim.ExitShootMode();

    public void PlayJumpSound() => sounds.PlayJumpSound();
    public void PlayScreamSound() => sounds.PlayScreamSound();
    public void PlayFootstepSound() => sounds.PlayFootstepSound();
    public void PlayLadderSound() => sounds.PlayLadderSound();
    public void PlayGrabSound(Vector2 position) => sounds.PlayGrabSound(position);
}
