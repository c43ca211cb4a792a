global using Quillmoor.Protocol;
