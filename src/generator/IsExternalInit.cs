namespace System.Runtime.CompilerServices;

/// <summary>Lets records compile for netstandard2.0, which every generator must target.</summary>
static class IsExternalInit;
