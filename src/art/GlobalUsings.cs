global using Quillmoor.Protocol;
global using static Quillmoor.Art.Shapes;
