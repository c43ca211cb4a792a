namespace Quillmoor.Screens;

/// <summary>An egg that has just been tapped.</summary>
public sealed partial class EggShellContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";

    /// <summary>It is to break in the show that follows, not in its nest.</summary>
    [PropertyName] public partial bool HasShow { get; set; }
}

/// <summary>A monster that the player has already, on its way from the nest into the box.</summary>
public sealed partial class EggMonsterContext : Context
{
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial string Name { get; set; } = "";
}

/// <summary>The gold out of an egg, on its way into the purse.</summary>
public sealed partial class EggGoldContext : Context
{
    [PropertyName] public partial int Amount { get; set; }
}

/// <summary>What flies about the field when an egg opens.</summary>
sealed class EggEffects(MainMenuContext home)
{
    static readonly Vector2 Above = new(0, 50), Below = new(0, -30);

    readonly List<SceneObject> onTheWay = [];

    /// <summary>Whether a monster or gold is still on its way from a nest.</summary>
    public bool AreUnderWay
    {
        get
        {
            onTheWay.RemoveAll(find => find.IsDestroyed);
            return onTheWay.Count > 0;
        }
    }

    SceneObject Layer => home.HatchingEffectTrans ?? throw new InvalidOperationException("The home's view is not bound.");

    public void Crack(SceneObject nest, EggShellContext shell)
    {
        // The shell is as large as the egg was, which is smaller towards the back.
        float size = Vector2.Distance(nest.ToCanvas(Vector2.Zero), nest.ToCanvas(Vector2.UnitX));
        var pieces = Layer.AddView(shell).Object;
        pieces.Zoom = size;
        Flash(pieces, nest, Below * size, seconds: 1);
        Flash("FXEggCountAdd", nest, Above, seconds: 0.9f);
    }

    public void Shine(SceneObject spot) => Flash("FXHatching", spot, Below, seconds: 1.5f);

    public void SendGoldToPurse(SceneObject nest, int amount, int goldAfterwards)
    {
        var coins = Layer.AddView(new EggGoldContext { Amount = amount }).Object;
        coins.WorldPosition = nest.WorldPosition + Below;
        onTheWay.Add(coins);
        Hub.PerformGoldUpEffect(coins, goldAfterwards);
    }

    public void SendMonsterToBox(SceneObject nest, MonsterModel monster)
    {
        if (home.BoxAnchor is not { } box) return;
        var child = Layer.AddView(new EggMonsterContext { AssetName = monster.iconAssetName, Name = monster.GetName() }).Object;
        onTheWay.Add(child);
        child.WorldPosition = nest.WorldPosition;
        // Behind the shell, out of which it looks.
        child.SiblingIndex = 0;
        monster.Call(delay: 0.6f);
        new Sequence(Layer)
            .Append(child.TweenScale(1.5f, 0.7f).Eased(Ease.OutBack))
            .AppendInterval(0.5f)
            .Append(child.TweenWorldPosition(box.WorldPosition, 0.8f).Eased(Ease.InBack))
            .Join(child.TweenScale(1, 0.8f))
            .OnComplete(() =>
            {
                child.Destroy();
                Gulp(box);
                home.Arrival.Show(Texts.Format("HOME_ARRIVAL", monster.GetName()));
            });
    }

    static void Gulp(SceneObject box)
    {
        box.KillTweens(complete: true);
        box.TweenScale(1.2f, 0.1f).Loops(2, yoyo: true);
    }

    void Flash(string view, SceneObject spot, Vector2 offset, float seconds) => Flash(Views.Build(view, Layer), spot, offset, seconds);

    static void Flash(SceneObject effect, SceneObject spot, Vector2 offset, float seconds)
    {
        effect.WorldPosition = spot.WorldPosition + offset;
        Tween.DelayedCall(effect, seconds, effect.Destroy);
    }
}
