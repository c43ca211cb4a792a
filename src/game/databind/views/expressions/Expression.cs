namespace Quillmoor.DataBind;

/// <summary>What an attribute says, ready to be worked out for any view model.</summary>
abstract record Expression
{
    /// <summary>The expressions that this one is made of.</summary>
    protected virtual IEnumerable<Expression> Parts => [];

    /// <summary>Every text that this can give, if they can be counted.</summary>
    public virtual IReadOnlyList<string>? Variants => null;

    /// <param name="nearest">The holder on the element or above it.</param>
    public abstract object? Evaluate(ContextBehaviour? nearest);

    public string Text(ContextBehaviour? nearest) => Convert.ToString(Evaluate(nearest)) ?? "";

    public IEnumerable<Expression> SelfAndParts() => Parts.SelectMany(part => part.SelfAndParts()).Prepend(this);
}

/// <summary>What stands outside braces: a text, or what it has been read as.</summary>
sealed record Constant(object? Value) : Expression
{
    public override IReadOnlyList<string>? Variants => Value is string text ? [text] : null;
    public override object? Evaluate(ContextBehaviour? nearest) => Value;
}

/// <summary><c>{Title}</c></summary>
sealed record ModelValue(ModelPath Path, Type Type) : Expression
{
    public override IReadOnlyList<string>? Variants => Type.IsEnum ? Enum.GetNames(Type) : null;
    public override object? Evaluate(ContextBehaviour? nearest) => Path.HolderFrom(nearest)?.BindContext?.Propertys[Path.Name]?.Value;
}

/// <summary><c>{#FILTER_TITLE}</c></summary>
sealed record TableText(Expression Key) : Expression
{
    protected override IEnumerable<Expression> Parts => [Key];
    public override object Evaluate(ContextBehaviour? nearest) => ViewTexts.Get(Key.Text(nearest));
}

/// <summary><c>{IsLock}</c>, <c>{!IsLock}</c>, <c>{SortType=HP}</c></summary>
sealed record Question(ModelValue Subject, object? Expected, bool IsNegated) : Expression
{
    protected override IEnumerable<Expression> Parts => [Subject];

    /// <summary>Whether a value of this type is yes or no without being compared.</summary>
    public static bool CanAsk(Type type) => type == typeof(bool) || !type.IsValueType;

    public static bool IsYes(object? value) => value is not (null or false or "");

    public override object? Evaluate(ContextBehaviour? nearest) => Boxes.Of(Answer(nearest));

    public bool Answer(ContextBehaviour? nearest)
    {
        object? value = Subject.Evaluate(nearest);
        return (Expected is null ? IsYes(value) : Expected.Equals(value)) != IsNegated;
    }
}

/// <summary><c>{IsLock ? dusk : cell}</c></summary>
sealed record Choice(Question Question, Expression Yes, Expression No) : Expression
{
    protected override IEnumerable<Expression> Parts => [Question, Yes, No];
    public override IReadOnlyList<string>? Variants => Yes.Variants is { } yes && No.Variants is { } no ? [.. yes, .. no] : null;
    public override object? Evaluate(ContextBehaviour? nearest) => (Question.Answer(nearest) ? Yes : No).Evaluate(nearest);
}

/// <summary><c>elements/{ElementType}</c></summary>
sealed record Joined(Expression Head, Expression Tail) : Expression
{
    protected override IEnumerable<Expression> Parts => [Head, Tail];

    public override IReadOnlyList<string>? Variants =>
        Head.Variants is { } heads && Tail.Variants is { } tails ? [.. from head in heads from tail in tails select head + tail] : null;

    public override object Evaluate(ContextBehaviour? nearest) => Head.Text(nearest) + Tail.Text(nearest);
}

/// <summary>A value on its way into another form: formatted, or read as what an attribute needs.</summary>
sealed record Converted(Expression Inner, Func<object?, object?> Convert) : Expression
{
    /// <summary>Its text changes with the clock.</summary>
    public bool Ticks { get; init; }

    protected override IEnumerable<Expression> Parts => [Inner];
    public override object? Evaluate(ContextBehaviour? nearest) => Convert(Inner.Evaluate(nearest));
}
